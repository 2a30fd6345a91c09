import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Order, OrderReview } from '@/types/reservation';
import type { ScreenProps } from '@/types/routes';
import { page } from '@/ui/look';
import { MainButton, SecondaryButton } from '@/ui/UiKit';
import { useAnimatedNumber } from '@/ui/useAnimatedNumber';

import { openShopAgain } from '../bookAgain';
import { isPosted, rateOf, ratingOf, type Rate } from '../order.rules';
import { changeOrder, useOrder } from '../orderChanges';
import { openDetails } from '../review';
import { HeaderPastTreatmentDetailsComponent } from './HeaderPastTreatmentDetailsComponent';
import {
  TreatmentHistoryAnonymouslyNoteComponent,
  TreatmentHistoryReviewComponent,
} from './ReviewSection';
import {
  TreatmentHistoryInformationComponent,
  TreatmentHistoryResponsiblePersonComponent,
  TreatmentHistoryTotalChargeComponent,
} from './sections';

/** One visit: what was done, what it cost, who did it, and whether it was good. */
export function PastTreatmentDetailsScreen({ route }: ScreenProps<{ item: Order }>) {
  const given = route.params?.item;
  const order = useOrder(given);
  useEffect(() => {
    if (!order) NavigationHelper.goBack();
  }, [order]);
  // With the record it was given the screen keeps what has been changed since.
  return order && given ? <Details order={order} comeBack={() => openDetails(given)} /> : null;
}

function Details({ order, comeBack }: { order: Order; comeBack: () => void }) {
  const styles = useStyles(sheet);
  const scrollY = useAnimatedNumber(0);
  /** The verdict of a review that was just posted from here. */
  const [postedRate, setPostedRate] = useState<Rate>();
  const canReview = !isPosted(order);
  const hasVerdict = rateOf(order) !== '0';

  const finishReview = (review: OrderReview) => {
    setPostedRate(rateOf({ Review: review }));
    changeOrder(order.id, (before) => ({ ...before, Review: { ...before.Review, status: '1' } }));
    comeBack();
  };
  const review = () =>
    NavigationHelper.navigate('ReviewPageScreen', {
      item: order,
      isLike: ratingOf(order),
      gotoScreen: finishReview,
      backReviewToHistory: NavigationHelper.goBack,
    });

  return (
    <View style={styles.screen}>
      <HeaderPastTreatmentDetailsComponent order={order} scrollY={scrollY} />
      <ScrollView
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => scrollY.setValue(nativeEvent.contentOffset.y)}
        contentContainerStyle={styles.content}
      >
        <TreatmentHistoryInformationComponent order={order} />
        <TreatmentHistoryTotalChargeComponent order={order} />
        <TreatmentHistoryResponsiblePersonComponent order={order} />
        {(canReview || hasVerdict) && (
          <TreatmentHistoryReviewComponent order={order} shownRate={postedRate ?? rateOf(order)} />
        )}
        {canReview && <TreatmentHistoryAnonymouslyNoteComponent />}
        <View style={[styles.buttons, !canReview && hasVerdict && styles.bottom]}>
          {canReview && (
            <MainButton label={t('HistoryBooking.post_review_continue')} onPress={review} />
          )}
          <SecondaryButton
            label={t('HistoryBooking.book_again')}
            onPress={() => openShopAgain(order)}
          />
        </View>
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { flexGrow: 1, gap: 20, paddingHorizontal: 16, paddingTop: 20, paddingBottom: 32 },
  buttons: { gap: 12 },
  bottom: { marginTop: 'auto' },
});
