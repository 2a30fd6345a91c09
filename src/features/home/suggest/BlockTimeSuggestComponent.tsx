import { ScrollView, View } from 'react-native';

import { bookingParams, continueBooking } from '@/data/booking/bookingParams';
import { getNameNominationType } from '@/data/booking/nomination';
import { onPressShopDetail } from '@/data/shops/openShop';
import { useStyles } from '@/data/store/hooks';
import { comingTimes, dayText } from '@/data/util/businessTime';
import { useClock } from '@/data/util/useClock';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopSuggestion } from '@/types/shop';
import { font, hairline, linkText, radius, TARGET } from '@/ui/look';
import { Icon, type IconName, Text, Touchable } from '@/ui/UiKit';

import { suggestedTime, type SuggestPlace } from './suggestion.rules';

interface Props {
  dataShop: ShopSuggestion;
  /** A line below it. */
  border: boolean;
  goTo: SuggestPlace;
}

const { topSuggest, shopDetailSuggest } = AnalyticsName.ShopSuggest;
const events = { TOP_SUGGEST: topSuggest, SHOP_SUGGEST: shopDetailSuggest };

/** A shop with the customer's usual conditions, and the times that fit them. */
export function BlockTimeSuggestComponent({ dataShop, border, goTo }: Props) {
  const styles = useStyles(sheet);
  useClock();
  const { shop_no, url_type, url_for_booking_online_sp, nomination_fee: fee } = dataShop;
  const nominationType = getNameNominationType(dataShop.nomination_type, dataShop.therapist_name);
  const days = (dataShop.srt ?? [])
    .map(({ suggest_start_datetime = '', times }) => {
      const date = suggest_start_datetime.slice(0, 10);
      return { date, times: comingTimes(times, date) };
    })
    .filter(({ times }) => times.length > 0);

  const showConfirmBooking = (date: string, time: string) =>
    continueBooking(
      bookingParams(suggestedTime(dataShop, date, time), {
        loginAction: KEY_LOGIN_ACTION.CONFIRM_BOOKING,
        blockSuggest: dataShop.id,
      }),
    );

  return (
    <View style={[styles.block, border && styles.parted]}>
      <Touchable
        accessibilityRole="link"
        onPress={() => onPressShopDetail({ shop_no, url_type, url_for_booking_online_sp })}
        style={styles.shop}
      >
        <Text numberOfLines={1} style={styles.name}>
          {dataShop.shop_name}
        </Text>
      </Touchable>
      <View style={styles.conditions}>
        <Fact icon="clock">
          {t('BlockRecommend.minutes', { minutes: dataShop.suggest_minutes ?? '' })}
        </Fact>
        <Fact icon="person">
          {t('BlockRecommend.numberCustomers', {
            numberCustomers: dataShop.reservation_customer_number ?? '',
          })}
        </Fact>
        <Fact icon="check-circle">
          {t('BlockRecommend.nominationType', { nominationType }) +
            (Number(fee) ? `(${fee}円)` : '')}
        </Fact>
      </View>
      {days.map(({ date, times }) => (
        <View key={date} style={styles.day}>
          <Text style={styles.date}>{dayText(date)}</Text>
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={styles.times}
          >
            {times.map((time) => (
              <Touchable
                key={time}
                accessibilityLabel={`${dataShop.shop_name ?? ''} ${dayText(date)} ${time}`}
                onPress={() => showConfirmBooking(date, time)}
                eventName={events[goTo]}
                style={styles.time}
              >
                <Text style={styles.timeText}>{time}</Text>
              </Touchable>
            ))}
          </ScrollView>
        </View>
      ))}
    </View>
  );
}

function Fact({ icon, children }: { icon: IconName; children: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.fact}>
      <Icon name={icon} size={16} color={Colors.persimmon} />
      <Text style={styles.factText}>{children}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  block: { gap: 8 },
  parted: { paddingBottom: 12, borderBottomWidth: 1, borderBottomColor: hairline },
  shop: { minHeight: TARGET, justifyContent: 'center' },
  name: {
    fontSize: font.body,
    fontWeight: 'bold',
    textDecorationLine: 'underline',
    color: linkText,
  },
  conditions: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 4 },
  fact: { flexDirection: 'row', alignItems: 'center' },
  factText: { fontSize: font.small },
  day: { gap: 6 },
  date: { fontSize: font.small },
  times: { gap: 8 },
  time: {
    minWidth: 72,
    minHeight: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.field,
    backgroundColor: Colors.persimmon,
  },
  timeText: { fontSize: font.body, fontWeight: 'bold', color: Colors.white },
});
