import { Pressable, View } from 'react-native';

import type { SpokenRowProps, SpokenWheelProps } from './spoken';

export const SpokenWheel = ({ label, value: _, onTurn: __, ...rest }: SpokenWheelProps) => (
  <View accessibilityRole="radiogroup" accessibilityLabel={label} {...rest} />
);

/** One stop for the Tab key; the arrow keys turn the wheel. */
export const SpokenRow = ({ isChosen, ...rest }: SpokenRowProps) => (
  <Pressable
    accessibilityRole="radio"
    aria-checked={isChosen}
    tabIndex={isChosen ? 0 : -1}
    {...rest}
  />
);
