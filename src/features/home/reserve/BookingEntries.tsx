import { useEffect, useState, type PropsWithChildren } from 'react';
import { Image, View, type ImageSourcePropType } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectIsIncomingKnown } from '@/data/store/selectors';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { card, quietText } from '@/ui/look';
import { REVEAL_TIME } from '@/ui/Reveal';
import { Text, Touchable } from '@/ui/UiKit';

import { HeaderComponent } from '../sections/HeaderComponent';
import { useHasBeen } from '../top/useHasBeen';

interface Entry {
  title: string;
  image: ImageSourcePropType;
  eventName: string;
  open: () => void;
}

const { top_reserve_shop, top_reserve_therapist, top_history } = AnalyticsName.ReserveTab;

const entries: Entry[] = [
  {
    title: t('BookingEntries.shop'),
    image: Images.ICON_SHOP,
    eventName: top_reserve_shop,
    open: () => NavigationHelper.open(['BottomTabs', 'TopScreen', 'NearbyAndFavoriteShopScreen']),
  },
  {
    title: t('BookingEntries.therapist'),
    image: Images.ICON_PERSONAL,
    eventName: top_reserve_therapist,
    open: () => NavigationHelper.navigate('TherapistFavoriteScreen'),
  },
  {
    title: t('BookingEntries.history'),
    image: Images.ICON_CLOCK_CALENDAR,
    eventName: top_history,
    open: () => NavigationHelper.navigate('HistoryBookingScreen'),
  },
];

const PATIENCE = 2000;

/**
 * A member's reservation comes in above the entries and would slide them away from under the finger.
 * Nobody waits long for that.
 */
function useIsSteady() {
  const isKnown = useHasBeen(useAppSelector(selectIsIncomingKnown));
  const [settled, setSettled] = useState<boolean | undefined>(isKnown || undefined);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(isKnown), isKnown ? REVEAL_TIME : PATIENCE);
    return () => clearTimeout(timer);
  }, [isKnown]);
  return settled === isKnown;
}

/** A part of its own, so that the entries are not drawn anew when they come to rest. */
function Row({ children }: PropsWithChildren) {
  const styles = useStyles(sheet);
  const isSteady = useIsSteady();
  return <View style={[styles.row, !isSteady && styles.moving]}>{children}</View>;
}

/** The three ways into a booking. */
export function BookingEntries() {
  const styles = useStyles(sheet);
  return (
    <View>
      <HeaderComponent title={t('BookingEntries.title')} image={Images.ICON_BOOK} />
      <Row>
        {entries.map(({ title, image, eventName, open }) => (
          <Touchable
            key={title}
            once
            onPress={open}
            eventName={eventName}
            accessibilityLabel={title + t('BookingEntries.from')}
            style={styles.button}
          >
            <Image source={image} resizeMode="contain" style={styles.icon} />
            <Text adjustsFontSizeToFit numberOfLines={2} style={styles.title}>
              {title}
            </Text>
            <Text style={styles.from}>{t('BookingEntries.from')}</Text>
          </Touchable>
        ))}
      </Row>
    </View>
  );
}

const sheet = createDynamicStyle({
  row: { flexDirection: 'row', gap: 10, marginHorizontal: 16 },
  moving: { opacity: 0.5, pointerEvents: 'none' },
  button: {
    ...card,
    marginHorizontal: 0,
    flex: 1,
    alignItems: 'center',
    paddingHorizontal: 4,
    paddingVertical: 14,
  },
  icon: { width: 32, height: 32, marginBottom: 8, tintColor: Colors.persimmon },
  title: { fontSize: textSize(15), lineHeight: textSize(22), fontWeight: 'bold' },
  from: { fontSize: textSize(12), lineHeight: textSize(18), color: quietText },
});
