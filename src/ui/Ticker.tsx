import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';

import { nativeDriver } from './motion';
import { Text } from './Text';
import { useAnimatedNumber } from './useAnimatedNumber';

interface Props {
  children: string;
  width: number;
  textStyle?: StyleProp<TextStyle>;
  /** Milliseconds before the text starts to move, and for one pass. */
  delay?: number;
  duration?: number;
  /** Between the text's end and its next beginning. */
  gap?: number;
}

/** One line that runs through its window over and over. */
export function Ticker({
  children,
  width,
  textStyle,
  delay = 3000,
  duration = 10000,
  gap = 150,
}: Props) {
  const [textWidth, setTextWidth] = useState(0);
  const offset = useAnimatedNumber(0);
  const step = textWidth + gap;

  useEffect(() => {
    if (textWidth === 0) return undefined;
    offset.setValue(0);
    const pass = Animated.timing(offset, {
      toValue: -step,
      duration,
      easing: Easing.linear,
      useNativeDriver: nativeDriver,
      isInteraction: false,
    });
    const run = Animated.loop(pass);
    const timer = setTimeout(() => run.start(), delay);
    return () => {
      clearTimeout(timer);
      run.stop();
    };
  }, [textWidth, step, offset, delay, duration]);

  return (
    <View style={[styles.window, { width }]}>
      <Animated.View style={[styles.line, { transform: [{ translateX: offset }] }]}>
        <Text
          numberOfLines={1}
          onLayout={({ nativeEvent }) => setTextWidth(nativeEvent.layout.width)}
          style={textStyle}
        >
          {children}
        </Text>
        <Text aria-hidden numberOfLines={1} style={[textStyle, { marginLeft: gap }]}>
          {children}
        </Text>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flexShrink: 1, overflow: 'hidden', justifyContent: 'center' },
  // As wide as its texts, however long they are.
  line: { flexDirection: 'row', width: 5000 },
});
