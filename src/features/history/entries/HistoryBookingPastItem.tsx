import { memo } from 'react';
import { Image, View } from 'react-native';

import { getState } from '@/data/access';
import { openReceipt } from '@/data/booking/receipts';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { LikeType } from '@/resources/constants/shops';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Order } from '@/types/reservation';
import { font, radius, TARGET } from '@/ui/look';
import { Text, Touchable, type TouchableProps } from '@/ui/UiKit';

import { openShopAgain } from '../bookAgain';
import { isPosted, rateOf, visitText, type Verdict } from '../order.rules';
import { openDetails, openReview } from '../review';
import { useRating } from '../useRating';
import { Entry } from './Entry';
import { offeredTherapists } from './offer.rules';
import { PopupTPFavorite } from './PopupTPFavorite';

/** The treatment's state with a receipt. */
const PAID = '2';
const PAID_IN_APP = '4';

export const HistoryBookingPastItem = memo(function HistoryBookingPastItem({
  item,
}: {
  item: Order;
}) {
  return (
    <Entry
      shopName={item.shop_name}
      mark={sameId(item.app_status, PAID_IN_APP) ? t('HistoryBooking.paymentApp') : undefined}
      state={t('HistoryBooking.thank_for_using')}
      beside={
        <Action
          order={item}
          label={t('HistoryBooking.rebook')}
          onPress={() => openShopAgain(item)}
        />
      }
      persons={item.number_of_customers}
      start={visitText(item.treatment_start_datetime, 'YYYY年M月DD日')}
      minutes={item.treatment_minutes}
      nomination={item.nomitation_type}
      onPress={() => openDetails(item)}
    >
      {/* Rows of the list are used again for other visits: what runs for one must not show there. */}
      <Actions key={item.id} order={item} />
    </Entry>
  );
});

interface ActionProps extends Pick<TouchableProps, 'loading' | 'onPress'> {
  order: Order;
  label: string;
  withArrow?: boolean;
}

function Action({ order, label, withArrow = false, ...press }: ActionProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityLabel={`${order.shop_name} ${label}`}
      spinSize={18}
      {...press}
      style={styles.action}
    >
      {withArrow && (
        <Image source={Images.IC_DOWNLOAD} resizeMode="contain" style={styles.download} />
      )}
      <Text style={styles.actionText}>{label}</Text>
    </Touchable>
  );
}

function Actions({ order }: { order: Order }) {
  const styles = useStyles(sheet);
  const { isSending, rate } = useRating(order);
  const receipt = useSendingLock();
  const chosen = rateOf(order);
  const hasReceipt = sameId(order.status, PAID) && isTrue(order.is_receipt);
  const canJudge = !isPosted(order) || chosen !== LikeType.NEVERLIKE;

  const judge = async (verdict: Verdict) => {
    const isHere = NavigationHelper.stay();
    const taken = await rate(verdict);
    if (taken?.rate !== LikeType.LIKE || !isHere()) return;
    if (offeredTherapists(order).length === 0) return;
    showFullModal(<PopupTPFavorite order={order} />, dismissPopup);
  };
  const verdict = (value: Verdict, label: string) => {
    const images = {
      [LikeType.LIKE]: [Images.HISTORYBOOKING_LIKE, Images.HISTORYBOOKING_LIKE_TRUE],
      [LikeType.DISLIKE]: [Images.HISTORYBOOKING_DISLIKE, Images.HISTORYBOOKING_DISLIKE_TRUE],
    }[value];
    return (
      <Touchable
        accessibilityLabel={`${order.shop_name} ${label}`}
        accessibilityState={{ selected: chosen === value }}
        loading={isSending}
        spinColor={Colors.persimmon}
        onPress={() => judge(value)}
        style={styles.verdict}
      >
        <Image
          source={images[chosen === value ? 1 : 0]}
          resizeMode="contain"
          style={value === LikeType.LIKE ? styles.good : styles.bad}
        />
      </Touchable>
    );
  };

  return (
    // On phones a finger on a button that is at work would open the card below.
    <View onStartShouldSetResponder={() => isSending || receipt.isSending} style={styles.actions}>
      {canJudge && (
        <>
          {verdict(LikeType.LIKE, t('HistoryBooking.good'))}
          {verdict(LikeType.DISLIKE, t('HistoryBooking.bad'))}
        </>
      )}
      <View style={styles.right}>
        {canJudge && (
          <Action
            order={order}
            label={t('HistoryBooking.postAreView')}
            onPress={() => {
              const customer_id = getCustomerID(getState().auth);
              logEvent(AnalyticsName.OrderPast.toReview, { customer_id });
              openReview(order);
            }}
          />
        )}
        {hasReceipt && (
          <Action
            withArrow
            order={order}
            label={t('HistoryBooking.receipt')}
            loading={receipt.isSending}
            onPress={() => receipt.send(() => openReceipt(order.id ?? ''))}
          />
        )}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  actions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
  verdict: { minWidth: TARGET, minHeight: TARGET, alignItems: 'center', justifyContent: 'center' },
  good: { width: 40, height: 40 },
  bad: { width: 33, height: 33 },
  right: { flexGrow: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: 6 },
  action: {
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 12,
    borderRadius: radius.field,
    backgroundColor: Colors.crimson,
  },
  actionText: { fontSize: font.small, fontWeight: 'bold', color: Colors.white },
  download: { width: 14, height: 14, tintColor: Colors.white },
});
