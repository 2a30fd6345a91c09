import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

import { SIDE_ROWS } from './WheelColumn';

type Colors4 = readonly [string, string, string, string];

const opacities = [1, 0.9, 0.7, 0.5];

/** From the wheel's edge to its centre; `rgb` such as "255, 255, 255". */
export const fade = (rgb: string) =>
  opacities.map((opacity) => `rgba(${rgb}, ${opacity})`) as unknown as Colors4;

interface Props {
  rowHeight: number;
  top: Colors4;
  bottom: Colors4;
  /** Colour of the lines that frame the centre row. */
  line?: string;
}

/** Lets the rows fade out above and below the centre row; touches go through. */
export function Masks({ rowHeight, top, bottom, line }: Props) {
  const height = rowHeight * SIDE_ROWS;
  const border = line ? { borderColor: line } : undefined;
  return (
    <>
      <LinearGradient
        colors={top}
        style={[styles.mask, { top: 0, height }, border && { ...border, borderBottomWidth: 1 }]}
      />
      <LinearGradient
        colors={[...bottom].reverse() as unknown as Colors4}
        style={[styles.mask, { bottom: 0, height }, border && { ...border, borderTopWidth: 1 }]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  mask: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
});
