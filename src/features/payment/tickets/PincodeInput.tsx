import { memo, useEffect, useImperativeHandle, useRef, type Ref } from 'react';
import {
  Animated,
  StyleSheet,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';

import { textSize } from '@/resources/metrics';
import { nativeDriver } from '@/ui/motion';
import { UNSEEN, Text } from '@/ui/UiKit';
import { useAnimatedNumber } from '@/ui/useAnimatedNumber';

export interface PincodeHandle {
  /** Says no, as a head does. */
  shake(): void;
}

interface Props extends Omit<
  TextInputProps,
  'value' | 'onChangeText' | 'maxLength' | 'style' | 'ref'
> {
  pin: string;
  onTextChange: (pin: string) => void;
  length?: number;
  containerStyle?: StyleProp<ViewStyle>;
  circleContainerStyle?: StyleProp<ViewStyle>;
  circleEmptyStyle?: StyleProp<ViewStyle>;
  ref?: Ref<PincodeHandle>;
}

const OPENING = 300;
const SHAKES = [10, -7.5, 5, -2.5, 0];

/** A short code of digits, typed into an unseen input over their places. */
export const PincodeInput = memo(function PincodeInput({
  pin,
  onTextChange,
  length = 4,
  containerStyle = styles.container,
  circleContainerStyle = styles.inset,
  circleEmptyStyle = styles.outline,
  ref,
  ...input
}: Props) {
  const translateX = useAnimatedNumber(0);
  useImperativeHandle(ref, () => ({
    shake: () =>
      Animated.sequence(
        SHAKES.map((toValue) =>
          Animated.timing(translateX, { toValue, duration: 75, useNativeDriver: nativeDriver }),
        ),
      ).start(),
  }));

  // While its window still opens, an input gets no keyboard on Android.
  const field = useRef<TextInput>(null);
  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), OPENING);
    return () => clearTimeout(timer);
  }, []);

  // A refused text disappears again, since the input always shows `pin`.
  const type = (text: string) => {
    if (/^[0-9]*$/.test(text) && text.length <= length) onTextChange(text);
  };

  return (
    <View style={containerStyle}>
      <Animated.View style={[styles.row, circleContainerStyle, { transform: [{ translateX }] }]}>
        {Array.from({ length }, (_, index) =>
          pin[index] ? (
            <Text key={`${index} filled`} style={styles.digit}>
              {pin[index]}
            </Text>
          ) : (
            <View key={index} style={[styles.circle, circleEmptyStyle]} />
          ),
        )}
      </Animated.View>
      <TextInput
        ref={field}
        keyboardType="numeric"
        accessible
        accessibilityLabel="Pincode"
        accessibilityHint="Enter your pincode"
        accessibilityRole="text"
        {...input}
        caretHidden
        maxLength={length}
        value={pin}
        onChangeText={type}
        style={styles.input}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  container: { flex: 1, width: '100%', height: 200, justifyContent: 'center' },
  inset: { marginHorizontal: 32 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  outline: { borderWidth: 1, borderColor: '#424242' },
  circle: { width: 14, height: 14, borderRadius: 45 },
  digit: { fontSize: textSize(34) },
  input: { ...StyleSheet.absoluteFill, opacity: UNSEEN, color: 'transparent' },
});
