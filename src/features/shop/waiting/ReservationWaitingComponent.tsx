import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { GlobalStyles, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { CancelWaitingRecord } from '@/types/booking';
import type { ShopCommon } from '@/types/shop';
import { accentText, page, radius } from '@/ui/look';
import { Icon, type IconName, Retry, Text, Touchable } from '@/ui/UiKit';

import { waitingDate, waitingTimes } from './waiting.rules';

interface Props {
  /** The customer's request at this shop; nothing is shown without one. */
  item: CancelWaitingRecord | null | undefined;
  /** Tries again where it could not be read. */
  onRetry?: () => unknown;
  searchCondition: object;
  shopInfoDetail?: ShopCommon;
  dataConfirmBooking: object;
  customer_id?: Id;
  /** A card among others, or a band over the whole width with a marked corner to press. */
  look?: 'card' | 'band';
  /** Stands before the way to the request, e.g. for customers whom the shop doesn't serve. */
  guard?: (goOn: () => void) => void;
}

/** The cancel waiting that is set at this shop, and the way to change it. */
export function ReservationWaitingComponent({
  item,
  onRetry,
  customer_id,
  look = 'card',
  guard = (goOn) => goOn(),
  ...records
}: Props) {
  const styles = useStyles(sheet);
  if (item === undefined && customer_id && onRetry) {
    return <Retry text={t('ShopDetail.waitingUnread')} onPress={onRetry} style={styles.unread} />;
  }
  if (!item?.id) return null;

  const isBand = look === 'band';
  const change = () =>
    NavigationHelper.navigate('NotificationSettingScreen', {
      ...records,
      modify: true,
      oldReservation: item,
    });

  return (
    <Touchable
      onPress={() => guard(change)}
      eventName={AnalyticsName.ShopDetailScreen.management}
      eventParam={{ customer_id }}
      style={isBand ? styles.band : styles.card}
    >
      <Text style={[styles.title, isBand && styles.largeTitle]}>
        {t('ShopDetail.would_like_to_be_notified')}
      </Text>
      <View style={styles.row}>
        <View style={styles.facts}>
          <View style={styles.line}>
            <Fact icon="person" text={String(item.number_of_customers ?? '')} />
            <Fact icon="calendar" text={waitingDate(item.target_date)} />
          </View>
          <Fact icon="clock" text={waitingTimes(item)} />
        </View>
        {isBand && (
          <View style={styles.square}>
            <Text style={styles.squareText}>{t('ShopDetail.change')}</Text>
          </View>
        )}
      </View>
      {!isBand && <Text style={styles.change}>{t('ShopDetail.change')}</Text>}
    </Touchable>
  );
}

function Fact({ icon, text }: { icon: IconName; text: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.fact}>
      <Icon name={icon} size={scale(17)} color={Colors.persimmon} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  card: {
    width: '94%',
    marginBottom: 12,
    alignSelf: 'center',
    gap: 8,
    padding: 14,
    borderRadius: radius.card,
    backgroundColor: page,
    ...GlobalStyles.shadowAround,
  },
  band: {
    gap: 8,
    marginVertical: scale(12),
    paddingHorizontal: 16,
    paddingVertical: scale(10),
    backgroundColor: createDynamicValue('#FFEDE7', Colors.blackRussian),
    ...GlobalStyles.shadow,
  },
  unread: { marginVertical: scale(12), paddingHorizontal: 16 },
  title: { fontSize: textSize(17), fontWeight: 'bold' },
  largeTitle: { fontSize: textSize(20), lineHeight: textSize(28) },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  facts: { flex: 1, gap: 6 },
  line: { flexDirection: 'row', gap: 16 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flexShrink: 1, fontSize: textSize(15), lineHeight: textSize(20) },
  square: {
    width: scale(40),
    height: scale(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.field,
    backgroundColor: Colors.persimmon,
  },
  squareText: { fontSize: textSize(13), fontWeight: '600', color: Colors.white },
  change: { alignSelf: 'flex-end', fontWeight: 'bold', color: accentText },
});
