import { Colors } from '@/resources/colors';
import { selectValueWithTheme } from '@/resources/styles';

import { accentText } from '../look';

/**
 * A card's ground and everything on it take their colours from one theme value; mixed sources put
 * dark texts on a dark card when the phone changes its scheme in the evening.
 */
export const popupColors = (theme: string | null | undefined) =>
  selectValueWithTheme(
    theme,
    {
      card: Colors.white,
      text: Colors.textBlack,
      message: Colors.blackRussian,
      faint: Colors.gray44,
      box: Colors.whiteSmoke,
      accent: accentText.light,
      icon: Colors.persimmon,
      close: Colors.davyGreyColor,
      backdrop: Colors.lightFade,
    },
    {
      card: Colors.bgPopupDark,
      text: Colors.textWhite,
      message: Colors.whiteSmoke,
      faint: Colors.whiteSmoke,
      box: Colors.darkLiver,
      accent: accentText.dark,
      icon: Colors.white,
      close: Colors.nobelGrey,
      backdrop: Colors.bgBlackTransparent,
    },
  );

export type PopupColors = ReturnType<typeof popupColors>;
