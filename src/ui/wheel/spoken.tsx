import { Pressable, View, type PressableProps, type ViewProps } from 'react-native';

export interface SpokenWheelProps extends ViewProps {
  label: string;
  /** What stands in its centre. */
  value: string;
  onTurn: (rows: 1 | -1) => void;
}

export interface SpokenRowProps extends PressableProps {
  isChosen: boolean;
}

/** For a screen reader a phone's wheel is one element, which a swipe up or down turns. */
export const SpokenWheel = ({ label, value, onTurn, ...rest }: SpokenWheelProps) => (
  <View
    accessible
    accessibilityRole="adjustable"
    accessibilityLabel={label}
    accessibilityValue={{ text: value }}
    accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
    onAccessibilityAction={({ nativeEvent }) =>
      onTurn(nativeEvent.actionName === 'increment' ? 1 : -1)
    }
    {...rest}
  />
);

export const SpokenRow = ({ isChosen: _, ...rest }: SpokenRowProps) => (
  <Pressable accessible={false} focusable={false} {...rest} />
);
