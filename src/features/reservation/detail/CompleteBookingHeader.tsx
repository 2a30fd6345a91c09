import { Animated, Image, View, type ImageSourcePropType } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { Dimens, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Flag } from '@/types/base';
import { page } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import { leaveToReserveTab } from './leave';
import type { Reservation } from './reservation.rules';
import { onAddCalendar, shareShop } from './sharing';

const HEIGHT = Dimens.navBarHeight - Dimens.navBarPaddingTop;
/** The shop's name is there once the page has moved so far. */
const TITLE_SHOWN_AT = 80;

const { btnBack, calendar, share } = AnalyticsName.CompleteReservationScreen;

/** The road on which the screen was opened. */
export interface OpenedFrom {
  /** The list of reservations. */
  goBackHistoryBooking?: Flag;
  /** The next reservation on the home. */
  reservationIncome?: boolean;
  /** A guest's search. */
  goBack?: boolean;
}

interface Props extends OpenedFrom {
  reservation: Reservation | undefined;
  scrollY: Animated.Value;
}

interface ActionProps {
  image: ImageSourcePropType;
  label: string;
  eventName: string;
  onPress?: () => unknown;
}

function HeaderAction({ image, label, eventName, onPress }: ActionProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityLabel={label}
      disable={!onPress}
      onPress={onPress}
      eventName={eventName}
      style={styles.action}
    >
      <Image source={image} resizeMode="contain" tintColor={Colors.crimson} style={styles.icon} />
    </Touchable>
  );
}

export function CompleteBookingHeader({ reservation, scrollY, ...from }: Props) {
  const styles = useStyles(sheet);
  const { goBackHistoryBooking, reservationIncome, goBack } = from;
  const returns = goBackHistoryBooking || goBack;
  const label = goBackHistoryBooking
    ? t('completeBooking.goToHistory')
    : reservationIncome || goBack
      ? t('MyPage.back')
      : t('ConfirmBooking.complete');
  const opacity = scrollY.interpolate({
    inputRange: [0, TITLE_SHOWN_AT],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });

  return (
    <View style={styles.bar}>
      <Touchable
        onPress={returns ? NavigationHelper.goBack : leaveToReserveTab}
        eventName={btnBack}
        style={styles.back}
      >
        {!!(goBackHistoryBooking || reservationIncome) && (
          <Icon name="angle-left" size={scale(20)} color={Colors.crimson} />
        )}
        <Text numberOfLines={1} style={styles.backLabel}>
          {label}
        </Text>
      </Touchable>
      <Animated.View style={[styles.middle, { opacity }]}>
        <Text numberOfLines={1} style={styles.title}>
          {reservation?.shop.shop_name}
        </Text>
      </Animated.View>
      <View style={styles.actions}>
        <HeaderAction
          image={Images.IC_CALENDAR_C}
          label="カレンダーに追加"
          eventName={calendar}
          onPress={reservation && (() => onAddCalendar(reservation))}
        />
        <HeaderAction
          image={Images.IC_SHARE}
          label="共有する"
          eventName={share}
          onPress={reservation && (() => shareShop(reservation.shop))}
        />
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: {
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 0.5,
    borderBottomColor: createDynamicValue(Colors.lightGray, Colors.shuttleGray),
    backgroundColor: page,
  },
  back: {
    width: 104,
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 12,
  },
  backLabel: { flexShrink: 1, fontSize: textSize(15), color: Colors.crimson },
  middle: { flex: 1 },
  title: { textAlign: 'center', fontSize: textSize(15), fontWeight: 'bold' },
  actions: { width: 104, flexDirection: 'row', justifyContent: 'flex-end', paddingRight: 8 },
  action: { width: 46, height: HEIGHT, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
});
