import { memo } from 'react';
import { Image, View, type ImageSourcePropType } from 'react-native';

import { openReceipt } from '@/data/booking/receipts';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { LikeType } from '@/resources/constants/shops';
import { Images } from '@/resources/images';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Order } from '@/types/reservation';
import { accentText, font, hairline, quietText, radius, TARGET } from '@/ui/look';
import { Spinner } from '@/ui/Spinner';
import { MainButton, SecondaryButton, Text, Touchable } from '@/ui/UiKit';

import { bookSameAgain } from '../bookAgain';
import { rateOf, type Verdict } from '../order.rules';
import { openDetails, openReview } from '../review';
import { useRating } from '../useRating';
import { cardStart, treatedBy, treatedFaces } from './cards.rules';
import { VisitCard } from './VisitCard';

/** A visit, with all that can follow it. */
export const CompletedBookingCard = memo(function CompletedBookingCard({ item }: { item: Order }) {
  const styles = useStyles(sheet);
  const { shop_name: name } = item;
  return (
    <VisitCard
      shop={item}
      start={cardStart(item.treatment_start_datetime)}
      persons={item.number_of_customers}
      minutes={item.treatment_minutes}
      nominations={treatedBy(item)}
      faces={treatedFaces(item)}
    >
      <View style={styles.buttons}>
        <SecondaryButton
          label={t('HistoryCard.details')}
          accessibilityLabel={`${name} ${t('HistoryCard.details')}`}
          onPress={() => openDetails(item)}
          style={styles.details}
          labelStyle={styles.label}
        />
        <MainButton
          label={t('HistoryCard.bookAgain')}
          accessibilityLabel={`${name} ${t('HistoryCard.bookAgain')}`}
          onPress={() => bookSameAgain(item)}
          style={styles.again}
          labelStyle={styles.label}
        />
      </View>
      <View style={styles.line} />
      {/* Rows of the list are used again for other visits: what runs for one must not show there. */}
      <Actions key={item.id} order={item} />
    </VisitCard>
  );
});

function Actions({ order }: { order: Order }) {
  const styles = useStyles(sheet);
  const { isSending, rate } = useRating(order);
  const receipt = useSendingLock();
  const named = (label: string) => `${order.shop_name} ${label}`;

  const judge = async (verdict: Verdict) => {
    const isHere = NavigationHelper.stay();
    const isLike = await rate(verdict);
    if (isLike?.rate !== verdict || !isHere()) return;
    NavigationHelper.navigate('ReviewPageScreen', {
      item: { ...order, Review: { ...order.Review, rate: verdict } },
      isLike,
      backReviewToHistory: NavigationHelper.goBack,
    });
  };

  const verdict = (value: Verdict, label: string, image: ImageSourcePropType) => {
    const isChosen = rateOf(order) === value;
    return (
      <Touchable
        accessibilityLabel={named(label)}
        accessibilityState={{ selected: isChosen }}
        loading={isSending}
        spinColor={Colors.persimmon}
        onPress={() => judge(value)}
        style={styles.verdict}
      >
        <Image
          source={image}
          resizeMode="contain"
          tintColor={isChosen ? Colors.persimmon : styles.icon.color}
          style={styles.thumb}
        />
        <Text style={[styles.verdictText, isChosen && styles.chosen]}>{label}</Text>
      </Touchable>
    );
  };

  return (
    <View style={styles.actions}>
      {verdict(
        LikeType.LIKE,
        t('HistoryBooking.good'),
        rateOf(order) === LikeType.LIKE ? Images.IC_LIKE_TRUE : Images.HISTORYBOOKING_LIKE,
      )}
      {verdict(
        LikeType.DISLIKE,
        t('HistoryBooking.bad'),
        rateOf(order) === LikeType.DISLIKE ? Images.IC_DISLIKE_TRUE : Images.HISTORYBOOKING_DISLIKE,
      )}
      <Touchable
        accessibilityLabel={named(t('HistoryCard.review'))}
        onPress={() => openReview(order)}
        style={styles.pill}
      >
        <Image source={Images.IC_REVIEW} resizeMode="contain" style={styles.pillIcon} />
        <Text style={styles.pillText}>{t('HistoryCard.review')}</Text>
      </Touchable>
      <Touchable
        accessibilityLabel={named(t('HistoryBooking.receipt'))}
        onPress={() => receipt.send(() => openReceipt(order.id ?? ''))}
        disable={receipt.isSending}
        style={styles.pill}
      >
        {receipt.isSending ? (
          <Spinner size="small" color={Colors.persimmon} />
        ) : (
          <Image source={Images.IC_DOWNLOAD} resizeMode="contain" style={styles.pillIcon} />
        )}
        <Text style={styles.pillText}>{t('HistoryBooking.receipt')}</Text>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  buttons: { flexDirection: 'row', gap: 8 },
  details: { flex: 1, paddingHorizontal: 4 },
  again: { flex: 2, paddingHorizontal: 4 },
  label: { fontSize: font.body },
  line: { height: 1, marginTop: 14, marginBottom: 8, backgroundColor: hairline },
  actions: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 4 },
  verdict: {
    minWidth: TARGET,
    minHeight: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
  },
  icon: { color: quietText },
  thumb: { width: 22, height: 22 },
  verdictText: { fontSize: font.note },
  chosen: { color: accentText, fontWeight: 'bold' },
  pill: {
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 8,
    borderRadius: radius.pill,
    backgroundColor: createDynamicValue('#EFEEEE', '#3A3F4D'),
  },
  pillIcon: { width: 16, height: 16 },
  pillText: { fontSize: font.small },
});
