import { Animated, Image, View, type ImageSourcePropType } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { Dimens, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { page } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

const HEIGHT = Dimens.navBarHeight - Dimens.navBarPaddingTop;
/** The shop's name is there once the page has moved so far. */
const TITLE_SHOWN_AT = 80;

interface ActionProps {
  /** Nothing while it can't be done. */
  onPress?: () => unknown;
  eventName?: string;
}

interface Props {
  back: { label: string; hasArrow: boolean; onPress: () => unknown; eventName?: string };
  title: string | undefined;
  /** How far the page below has moved. */
  scrollY: Animated.Value;
  calendar: ActionProps;
  share: ActionProps;
}

const nothing = () => undefined;

function Action({
  image,
  label,
  onPress,
  eventName,
}: ActionProps & { image: ImageSourcePropType; label: string }) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityLabel={label}
      disable={!onPress}
      onPress={onPress ?? nothing}
      eventName={eventName}
      style={styles.action}
    >
      <Image source={image} resizeMode="contain" tintColor={Colors.crimson} style={styles.icon} />
    </Touchable>
  );
}

/** Over the page of a reservation or a visit, whose shop's name comes in as the page moves up. */
export function VisitBar({ back, title, scrollY, calendar, share }: Props) {
  const styles = useStyles(sheet);
  const opacity = scrollY.interpolate({
    inputRange: [0, TITLE_SHOWN_AT],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  return (
    <View style={styles.bar}>
      <Touchable onPress={back.onPress} eventName={back.eventName} style={styles.back}>
        {back.hasArrow && <Icon name="angle-left" size={scale(20)} color={Colors.crimson} />}
        <Text numberOfLines={1} style={styles.backLabel}>
          {back.label}
        </Text>
      </Touchable>
      <Animated.View style={[styles.middle, { opacity }]}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      </Animated.View>
      <View style={styles.actions}>
        <Action
          image={Images.IC_CALENDAR_C}
          label={t('completeBooking.addToCalendar')}
          {...calendar}
        />
        <Action image={Images.IC_SHARE} label={t('completeBooking.share')} {...share} />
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
