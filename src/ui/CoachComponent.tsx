import { Image } from 'expo-image';
import { useEffect, useRef, useState } from 'react';
import { Animated, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';

import { Modal } from './Modal';
import { nativeDriver } from './motion';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { useAnimatedNumber } from './useAnimatedNumber';

interface Props {
  /** The slides' addresses. */
  data: readonly string[];
  onClose: () => void;
  /** Hears of each slide when it is first reached. */
  setCoachDisplayed?: (url: string, type?: number) => void;
  /** Handed back with every report. */
  type?: number;
  /** The guide is shown while it is mounted. */
  show?: unknown;
}

/** A guide of pictures over the whole screen, moved on by taps. */
export function CoachComponent({ data, onClose, setCoachDisplayed, type }: Props) {
  const { width } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const top = insets.top + scale(15);
  const [index, setIndex] = useState(0);
  const [ratios, setRatios] = useState<Record<number, number>>({});
  const offset = useAnimatedNumber(0);
  const furthest = useRef(-1);
  const isLast = index >= data.length - 1;

  const report = useRef(setCoachDisplayed);
  const close = useRef(onClose);
  useEffect(() => {
    report.current = setCoachDisplayed;
    close.current = onClose;
  });

  const isEmpty = data.length === 0;
  useEffect(() => {
    if (isEmpty) close.current();
  }, [isEmpty]);

  const slide = data[index];
  useEffect(() => {
    if (slide === undefined || index <= furthest.current) return;
    furthest.current = index;
    report.current?.(slide, type);
  }, [index, slide, type]);

  const go = (next: number) => {
    setIndex(next);
    Animated.timing(offset, {
      toValue: next,
      duration: 250,
      useNativeDriver: nativeDriver,
    }).start();
  };
  const end = () => {
    onClose();
    go(0);
  };
  const forward = () => (isLast ? end() : go(index + 1));

  if (isEmpty) return null;
  return (
    <Modal animationType="fade" onRequestClose={end}>
      <View style={styles.window}>
        <Animated.View
          style={[
            styles.slides,
            { transform: [{ translateX: Animated.multiply(offset, -width) }] },
          ]}
        >
          {data.map((url, place) => (
            <Pressable
              key={place}
              accessibilityRole="button"
              accessibilityLabel={`${place + 1}/${data.length}`}
              onPress={forward}
              style={[styles.page, { width }]}
            >
              <Image
                accessibilityLabel=""
                source={url}
                priority="high"
                contentFit="contain"
                onLoad={({ source: { width: across, height: down } }) =>
                  setRatios((before) => ({ ...before, [place]: across && down / across }))
                }
                style={{ width, height: width * (ratios[index] || 1) }}
              />
            </Pressable>
          ))}
        </Animated.View>
        {index > 0 && (
          <Touchable onPress={() => go(index - 1)} style={[styles.button, styles.left, { top }]}>
            <Text style={styles.label}>BACK</Text>
          </Touchable>
        )}
        <Touchable
          onPress={end}
          style={[styles.button, styles.right, { top }, isLast && styles.done]}
        >
          <Text style={[styles.label, isLast && styles.doneLabel]}>
            {isLast ? t('Kit.done') : 'SKIP'}
          </Text>
        </Touchable>
        <View style={[styles.counter, { bottom: insets.bottom + scale(20) }]}>
          <Text style={styles.count}>{`${index + 1}/${data.length}`}</Text>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden', backgroundColor: 'rgba(0,0,0,0.8)' },
  slides: { flex: 1, flexDirection: 'row' },
  page: { justifyContent: 'center' },
  button: {
    position: 'absolute',
    width: scale(55),
    minHeight: scale(36),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scale(5),
    backgroundColor: Colors.white,
  },
  left: { left: scale(15) },
  right: { right: scale(15) },
  done: { backgroundColor: Colors.persimmon },
  label: { fontSize: textSize(14), fontWeight: 'bold', color: Colors.black },
  doneLabel: { color: Colors.white },
  counter: {
    position: 'absolute',
    alignSelf: 'center',
    paddingHorizontal: 14,
    paddingVertical: 4,
    borderWidth: 2,
    borderColor: Colors.white,
    borderRadius: scale(12),
  },
  count: { fontSize: textSize(18), fontWeight: 'bold', color: Colors.white },
});
