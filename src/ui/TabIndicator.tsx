import { Animated, StyleSheet } from 'react-native';

import { Colors } from '@/resources/colors';

interface Props {
  /** Where each tab's label stands; nothing is drawn before all are known. */
  labels: readonly ({ x: number; width: number } | undefined)[];
  /** Which tab is in front; between two numbers while one gives way to the next. */
  index: Animated.Value;
}

/** The bar under the label of the tab in front. */
export function TabIndicator({ labels, index }: Props) {
  const known = labels.filter((label) => label !== undefined);
  if (known.length < labels.length) return null;
  const along = (outputRange: number[]) =>
    index.interpolate({ inputRange: labels.map((_, place) => place), outputRange });
  return (
    <Animated.View
      style={[
        styles.bar,
        { left: along(known.map(({ x }) => x)), width: along(known.map(({ width }) => width)) },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 0,
    height: 3,
    borderRadius: 1.5,
    backgroundColor: Colors.persimmon,
  },
});
