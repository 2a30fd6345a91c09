import { useEffect, useState } from 'react';
import { Animated, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { GlobalStyles, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

const steps = [t('SearchScreen.standard'), '1', '5', '10', '20', '50'];
const SLIDE = 300;

interface Props {
  /** Index of the chosen step; the first means any distance. */
  tabIndex: number;
  setTabIndex: (index: number) => void;
}

/** How far away a shop may be. */
export function DistanceComponent({ tabIndex, setTabIndex }: Props) {
  const styles = useStyles(sheet);
  const [width, setWidth] = useState(0);
  const [place] = useState(() => new Animated.Value(tabIndex));
  const [label, setLabel] = useState(steps[tabIndex]);

  useEffect(() => {
    const slide = Animated.timing(place, {
      toValue: tabIndex,
      duration: SLIDE,
      useNativeDriver: false,
    });
    slide.start(({ finished }) => finished && setLabel(steps[tabIndex]));
    return () => slide.stop();
  }, [place, tabIndex]);

  const step = width / steps.length;
  const left = place.interpolate({
    inputRange: [0, steps.length - 1],
    outputRange: [-scale(2.5), width - step - scale(2.5)],
  });

  return (
    <View>
      <Text accessibilityRole="header" style={styles.title}>
        {t('SearchScreen.distance')}
      </Text>
      <View style={styles.track}>
        <View
          accessibilityRole="radiogroup"
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          style={styles.row}
        >
          {steps.map((text, index) => (
            <Touchable
              key={text}
              accessibilityRole="radio"
              accessibilityState={{ checked: index === tabIndex }}
              accessibilityLabel={text}
              onPress={() => setTabIndex(index)}
              style={styles.step}
            >
              <View style={[styles.part, index < steps.length - 1 && styles.divided]}>
                <Text style={styles.label}>{text}</Text>
              </View>
            </Touchable>
          ))}
          {width > 0 && (
            <Animated.View style={[styles.indicator, { left, width: step + scale(4) }]}>
              <Text style={[styles.label, styles.chosen]}>{label}</Text>
            </Animated.View>
          )}
        </View>
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  title: { marginBottom: 12, fontSize: textSize(17), fontWeight: 'bold' },
  // Wide enough for the mark, which is a little wider than its step.
  track: {
    paddingHorizontal: scale(3),
    borderRadius: scale(15),
    backgroundColor: createDynamicValue(Colors.whisper, Colors.bgGreyWhiteDarkMode),
  },
  row: { height: scale(30), flexDirection: 'row', alignItems: 'center' },
  step: { flex: 1, height: TARGET, justifyContent: 'center' },
  part: { height: scale(30), alignItems: 'center', justifyContent: 'center' },
  divided: {
    borderRightWidth: 1,
    borderRightColor: createDynamicValue(Colors.cloudGray, Colors.shuttleGray),
  },
  label: { fontSize: textSize(13) },
  chosen: { fontWeight: 'bold' },
  indicator: {
    position: 'absolute',
    height: scale(30),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scale(15),
    backgroundColor: createDynamicValue(Colors.white, Colors.shuttleGray),
    pointerEvents: 'none',
    ...GlobalStyles.shadow,
  },
});
