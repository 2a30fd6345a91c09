import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

/** Drawn on a square of 24, one line weight, round ends. */
const lines = {
  'angle-left': 'M15 5l-7 7 7 7',
  'angle-right': 'M9 5l7 7-7 7',
  'angle-down': 'M5 9l7 7 7-7',
  'angle-up': 'M5 15l7-7 7 7',
  close: 'M6 6l12 12M18 6L6 18',
  plus: 'M12 5v14M5 12h14',
  minus: 'M5 12h14',
  check: 'M5 12.5l4.5 4.5L19 7.5',
  search: 'M11 18a7 7 0 1 0 0-14 7 7 0 0 0 0 14zM16 16l4.5 4.5',
  reload: 'M19.5 12a7.5 7.5 0 1 1-2.2-5.3M19.5 4v4h-4',
} as const;

const shapes = {
  star: 'M12 2.8l2.8 5.9 6.4.8-4.7 4.5 1.2 6.4L12 17.3l-5.7 3.1 1.2-6.4L2.8 9.5l6.4-.8z',
  'clear-circle':
    'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18zm3.9 11.5-1.4 1.4L12 13.4l-2.5 2.5-1.4-1.4 2.5-2.5-2.5-2.5 1.4-1.4 2.5 2.5 2.5-2.5 1.4 1.4-2.5 2.5z',
} as const;

export type IconName = keyof typeof lines | keyof typeof shapes;

interface Props {
  name: IconName;
  size: number;
  color: string;
  weight?: number;
  style?: StyleProp<ViewStyle>;
}

export function Icon({ name, size, color, weight = 2, style }: Props) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" style={style}>
      {name in shapes ? (
        <Path d={shapes[name as keyof typeof shapes]} fill={color} />
      ) : (
        <Path
          d={lines[name as keyof typeof lines]}
          stroke={color}
          strokeWidth={weight}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      )}
    </Svg>
  );
}
