import { useState } from 'react';
import { Animated, LayoutAnimation, StyleSheet, View } from 'react-native';

import { dismissPopup } from '@/data/util/popups';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { scale, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { TherapistCardData } from '@/types/therapist';
import { TARGET } from '@/ui/look';
import { Icon, type IconName, Touchable } from '@/ui/UiKit';
import { useFollowingNumber } from '@/ui/useAnimatedNumber';

import { Reviews } from '../reviews/Reviews';
import { CreditCardBack } from './CreditCardBack';
import { CreditCardFront } from './CreditCardFront';

const events = AnalyticsName.CardFlip;

const FLIP = 1000;
const TURN = 800;
const HEIGHT = scale(260);
const ACROSS = widthPercentageToDP(82);
/** Turned to the side, the card is as high as the window is wide. */
const ENLARGED = ACROSS / HEIGHT;

interface Props {
  data: TherapistCardData;
  /** Hides the card where a screen shows it; without it the popup is closed. */
  callBack?: (isShown: false) => void;
}

/** A therapist as a card with two sides. */
export function CardFlip({ data, callBack }: Props) {
  const [isBack, setBack] = useState(false);
  const [isSideways, setSideways] = useState(false);
  const [showsReviews, setShowsReviews] = useState(false);
  const rotate = useFollowingNumber(isBack ? 1 : 0, FLIP);
  const angle = useFollowingNumber(isSideways ? 1 : 0, TURN);

  if (showsReviews) return <Reviews dataCard={data} showAllReviews={setShowsReviews} />;

  const turn = () => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setSideways(!isSideways);
  };
  const face = {
    data,
    rotate,
    width: isSideways ? ACROSS : widthPercentageToDP(90),
    height: HEIGHT,
    onPress: () => data.card_comment && setBack(!isBack),
  };
  return (
    <View style={styles.layer}>
      <View style={isSideways ? styles.sideways : styles.upright}>
        <View style={[styles.place, isSideways && styles.placeSideways]}>
          <Animated.View
            style={{
              transform: [
                {
                  rotate: angle.interpolate({
                    inputRange: [0, 1],
                    outputRange: ['0deg', '-90deg'],
                  }),
                },
                { scale: angle.interpolate({ inputRange: [0, 1], outputRange: [1, ENLARGED] }) },
              ],
            }}
          >
            <CreditCardBack {...face} isSeen={isBack} />
            <View style={styles.over}>
              <CreditCardFront
                {...face}
                isSeen={!isBack}
                openReviews={() => {
                  setSideways(false);
                  setShowsReviews(true);
                }}
              />
            </View>
          </Animated.View>
        </View>
        <View style={styles.buttons}>
          <RoundButton
            label={t('CardFlip.turn')}
            icon="reload"
            isSideways={isSideways}
            onPress={turn}
            eventName={isSideways ? events.tpcard_vertical : events.tpcard_beside}
          />
          <RoundButton
            label={t('Kit.close')}
            icon="close"
            isSideways={isSideways}
            onPress={() => (callBack ? callBack(false) : dismissPopup())}
            eventName={events.cancel_tpcard}
          />
        </View>
      </View>
    </View>
  );
}

interface ButtonProps {
  label: string;
  icon: IconName;
  isSideways: boolean;
  onPress: () => void;
  eventName: string;
}

const RoundButton = ({ label, icon, isSideways, ...press }: ButtonProps) => (
  <Touchable {...press} accessibilityLabel={label} style={styles.button}>
    <View style={isSideways && styles.turned}>
      <Icon name={icon} size={24} color={Colors.persimmon} />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  layer: {
    flex: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#12121280',
  },
  upright: { alignItems: 'center', gap: 20 },
  sideways: { flexDirection: 'column-reverse', alignItems: 'flex-end', gap: 12 },
  place: { alignItems: 'center', justifyContent: 'center' },
  placeSideways: { width: ACROSS, height: ACROSS * ENLARGED },
  // The back below it takes the taps while it is up.
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  buttons: { flexDirection: 'row', gap: 20 },
  button: {
    width: TARGET,
    height: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TARGET / 2,
    backgroundColor: Colors.white,
  },
  turned: { transform: [{ rotate: '-90deg' }] },
});
