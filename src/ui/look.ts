import { StyleSheet } from 'react-native';

import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicValue } from '@/resources/styles';

/** What bars, forms and lists stand on. */
export const page = createDynamicValue(Colors.white, Colors.blackRussian);
/** Other screens are white cards on a quiet ground. */
export const ground = createDynamicValue(Colors.bgGreyWhite, Colors.blackRussian);
export const surface = createDynamicValue(Colors.white, Colors.bgGreyWhiteDarkMode);
export const quietText = createDynamicValue('#6B6B6B', Colors.txtSilver);
/** The accent as a text. Icons and fills keep the orange, which small texts are too thin for. */
export const accentText = createDynamicValue('#C93E00', '#F5803F');
/** A name that opens something. */
export const linkText = createDynamicValue('#346CCB', '#7FA8F0');
/** The arrow beside a distance. */
export const placeMark = createDynamicValue(Colors.navyBlue, Colors.malibu);
/** The bar at the top of a sheet. */
export const sheetBar = createDynamicValue(Colors.bgGreyWhite, Colors.bgGreyWhiteDarkMode);
export const hairline = createDynamicValue(Colors.frostGray, Colors.shuttleGray);

/** Text sizes. They shrink with the screen, but stay readable on the smallest phones. */
export const font = {
  note: textSize(12),
  small: textSize(13),
  body: textSize(15),
  heading: textSize(17),
  title: textSize(20),
  display: textSize(24),
} as const;

export const radius = { field: 8, card: 14, pill: 999 } as const;

export const card = {
  marginHorizontal: 16,
  borderRadius: radius.card,
  backgroundColor: surface,
  borderWidth: StyleSheet.hairlineWidth,
  borderColor: createDynamicValue(Colors.frostGray, Colors.bgGreyWhiteDarkMode),
} as const;

/** The box of everything that is typed into or opens a list to choose from. */
export const field = {
  borderWidth: 1,
  borderRadius: radius.field,
  borderColor: createDynamicValue(Colors.greyBorder, Colors.shuttleGray),
  backgroundColor: surface,
} as const;
export const fieldText = createDynamicValue(Colors.textBlack, Colors.textWhite);
export const placeholderText = createDynamicValue(Colors.darkGray, Colors.nobelGrey);

/** One of several choices, in both themes. */
export const chosen = { borderColor: Colors.persimmon, backgroundColor: '#FFEDE7' } as const;
export const chosenText = { fontWeight: 'bold', color: Colors.textBlack } as const;

/** What can't be pressed now. */
export const disabled = {
  ground: createDynamicValue(Colors.lightGray, '#3A3F4D'),
  text: createDynamicValue(Colors.mist, Colors.chineseSilver),
} as const;

/** The least width and height of anything to press. */
export const TARGET = 44;
/** Room for a finger around a line of that height; the layout goes by the line. */
export const fingerHigh = (height: number) =>
  ({
    minHeight: TARGET,
    marginVertical: (height - TARGET) / 2,
    justifyContent: 'center',
  }) as const;
/** How much is left of a control under the finger. */
export const PRESSED = 0.7;
export const PRESSED_ICON = 0.6;
