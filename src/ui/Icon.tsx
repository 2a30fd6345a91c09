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
  download: 'M12 4v11M7.5 11l4.5 4.5 4.5-4.5M5 20h14',
  search: 'M11 18a7 7 0 1 0 0-14 7 7 0 0 0 0 14zM16 16l4.5 4.5',
  reload: 'M19.5 12a7.5 7.5 0 1 1-2.2-5.3M19.5 4v4h-4',
  sliders: 'M4 7.5h9M18 7.5h2M15.5 5v5M4 16.5h2M11 16.5h9M8.5 14v5',
  list: 'M9 6.5h11M9 12h11M9 17.5h11M4.5 6.5h.01M4.5 12h.01M4.5 17.5h.01',
  house: 'M3.5 11.5L12 4l8.5 7.5M6 9.5V20h12V9.5M10 20v-5.5h4V20',
  calendar: 'M4.5 6h15v14h-15zM4.5 10.5h15M8.5 3.5V7M15.5 3.5V7',
  clock: 'M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17zM12 7.5V12l3 2',
  camera: 'M4 7.5h3.5L9 5h6l1.5 2.5H20v11H4zM12 16.2a3.3 3.3 0 1 0 0-6.6 3.3 3.3 0 0 0 0 6.6z',
  phone:
    'M6 3.5h3.2l1.6 4.2-2 1.5a12 12 0 0 0 6 6l1.5-2 4.2 1.6V18a2.5 2.5 0 0 1-2.7 2.5A16.5 16.5 0 0 1 3.5 6.2 2.5 2.5 0 0 1 6 3.5z',
  ticket:
    'M3.5 6.5h17v3.2a2.3 2.3 0 0 0 0 4.6v3.2h-17v-3.2a2.3 2.3 0 0 0 0-4.6zM14 9v1.5M14 13.5V15',
  offline:
    'M2.5 9.8a13.6 13.6 0 0 1 2.7-1.9M10 6.3a13.6 13.6 0 0 1 11.5 3.5M5.8 13.4a8.9 8.9 0 0 1 3.4-2.1M15 11.4a8.9 8.9 0 0 1 3.2 2M9 16.7a4.3 4.3 0 0 1 3.2-1.2M12 20h.01M4 4l16 16',
  pin: 'M12 21s-6.5-5.6-6.5-10.8a6.5 6.5 0 0 1 13 0C18.5 15.4 12 21 12 21zM12 12.6a2.4 2.4 0 1 0 0-4.8 2.4 2.4 0 0 0 0 4.8z',
  help: 'M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17zM9.5 9.8a2.5 2.5 0 1 1 3.8 2.1c-.8.5-1.3 1-1.3 1.9M12 16.7h.01',
  notice: 'M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17zM12 7.5v5.5M12 16.3h.01',
  document: 'M6.5 3.5h7.5l4 4v13H6.5zM13.5 3.5V8H18M9.5 12h5M9.5 15.5h5',
  chats: 'M3.5 4.5h11v8H8l-3 2.5v-2.5H3.5zM17.5 9h3v8h-1.5v2.5L16 17h-5.5v-1.5',
  support:
    'M4.5 13v-1.5a7.5 7.5 0 0 1 15 0V13M4.5 12.5h2.5v5H4.5zM17 12.5h2.5v5H17zM19.5 17.5c0 2-1.5 3-4 3H13',
  person: 'M12 11.5a4 4 0 1 0 0-8 4 4 0 0 0 0 8zM4.5 20.5a7.5 7.5 0 0 1 15 0',
} as const;

const shapes = {
  'location-arrow': 'M20.6 3.4 3.8 10.5c-.7.3-.6 1.4.1 1.5l6.5 1.6 1.6 6.5c.1.7 1.2.8 1.5.1z',
  'check-circle':
    'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18zm-1.3 13-4-4 1.4-1.4 2.6 2.6 5.3-5.3 1.4 1.4z',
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
