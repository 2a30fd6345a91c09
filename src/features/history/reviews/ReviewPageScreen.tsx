import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { getState } from '@/data/access';
import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { forgetDraft } from '@/data/util/drafts';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Order } from '@/types/reservation';
import type { ScreenProps } from '@/types/routes';
import { font, hairline, page } from '@/ui/look';
import { Stars } from '@/ui/Stars';
import { MainButton, NavBar, Text } from '@/ui/UiKit';

import { isPosted, toggledRate } from '../order.rules';
import { useOrder } from '../orderChanges';
import type { ReviewPageParams } from '../review';
import { ReviewNotes } from '../ReviewNotes';
import { Verdicts } from '../Verdicts';
import { commentOn, firstAnswers, isAnswered, questions, type ReviewAnswers } from './review.rules';

/** The first page of a review: was it good, and how many stars for each part of the body? */
export function ReviewPageScreen({ route }: ScreenProps<ReviewPageParams>) {
  const { item, backReviewToHistory: leave = NavigationHelper.goBack } = route.params ?? {};
  const order = useOrder(item);
  const isHere = useIsFocused();
  // Also when the customer comes back from the second page with the review posted.
  const isDone = !order || isPosted(order);
  useEffect(() => {
    if (isDone && isHere) leave();
  }, [isDone, isHere, leave]);
  return order ? <Questions order={order} leave={leave} given={route.params ?? {}} /> : null;
}

interface Props {
  order: Order;
  leave: () => void;
  given: Partial<ReviewPageParams>;
}

function Questions({ order, leave, given: { isLike, gotoScreen } }: Props) {
  const styles = useStyles(sheet);
  // What is not touched here follows the visit: a rating may still be on its way from where one came.
  const [changes, setChanges] = useState<Partial<ReviewAnswers>>({});
  const answers = { ...firstAnswers(order, isLike), ...changes };
  const change = (part: typeof changes) => setChanges((before) => ({ ...before, ...part }));

  const cancel = () => {
    logEvent(AnalyticsName.OrderPast.backScreenStar, {
      customer_id: getCustomerID(getState().auth),
    });
    forgetDraft(commentOn(order));
    leave();
  };
  const goOn = () =>
    NavigationHelper.navigate('ReviewPageSecondScreen', {
      dataFirstReview: answers,
      item: order,
      gotoScreen,
    });

  return (
    <View style={styles.screen}>
      <NavBar
        title="1/2"
        titleStyle={styles.title}
        leftItems={t('AccountDetails.titleLeftBack')}
        customBackAction={cancel}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <Verdicts
          chosen={answers.rate}
          onPress={(verdict) => change({ rate: toggledRate({ Review: answers }, verdict) })}
        />
        <ReviewNotes
          use={t('reviewPageScreen.description')}
          inquiry={[
            t('reviewPageScreen.description2'),
            t('reviewPageScreen.description3'),
            t('reviewPageScreen.description4'),
          ]}
        />
        {questions.map(({ field, label }) => (
          <View key={field} style={styles.question}>
            <Text style={styles.label}>{label}</Text>
            <Stars
              label={label}
              value={answers[field]}
              size={36}
              color={Colors.crimson}
              onChange={(stars) => change({ [field]: String(stars) })}
              style={styles.stars}
            />
          </View>
        ))}
        <MainButton
          label={t('reviewPageScreen.save_and_continues')}
          disable={!isAnswered(answers)}
          onPress={goOn}
        />
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  title: { fontWeight: 'bold' },
  content: { gap: 16, paddingHorizontal: 16, paddingTop: 20, paddingBottom: 32 },
  question: {
    alignItems: 'center',
    gap: 4,
    paddingTop: 14,
    borderTopWidth: 1,
    borderColor: hairline,
  },
  label: { fontSize: font.body, fontWeight: 'bold' },
  stars: { gap: 8 },
});
