import { StyleSheet } from 'react-native';

import { Colors } from '@/resources/colors';
import { createDynamicValue } from '@/resources/styles';

/** What bars, forms and lists stand on. */
export const page = createDynamicValue(Colors.white, Colors.blackRussian);
/** Other screens are white cards on a quiet ground. */
export const ground = createDynamicValue(Colors.bgGreyWhite, Colors.blackRussian);
export const surface = createDynamicValue(Colors.white, Colors.bgGreyWhiteDarkMode);
export const quietText = createDynamicValue(Colors.gray44, Colors.txtSilver);
/** The accent as a text, readable on dark cards too. */
export const accentText = createDynamicValue(Colors.persimmon, Colors.burntOrigin);
export const hairline = createDynamicValue(Colors.frostGray, Colors.shuttleGray);

export const card = {
  marginHorizontal: 16,
  borderRadius: 14,
  backgroundColor: surface,
  borderWidth: StyleSheet.hairlineWidth,
  borderColor: createDynamicValue(Colors.frostGray, Colors.bgGreyWhiteDarkMode),
} as const;
