import { Dimens, heightPercentageToDP, marginTabBarTop } from '@/resources/metrics';

const notch = (Dimens.screenWidth * 15) / 428;

const TAB_STRIP = 44;

/** The greeting, with the ticker below it while there is one. */
export const greetingHeight = (hasTicker: boolean) =>
  Dimens.statusBarHeight + (hasTicker ? 76 : 45) + notch;

/** The search conditions in words, or the days to choose from. */
export const searchRowHeight = (hasChips: boolean) =>
  hasChips ? Math.max(90, heightPercentageToDP(12)) : Math.max(72, heightPercentageToDP(9));

interface Shown {
  hasTicker: boolean;
  /** Absent where no search row is drawn. */
  hasChips?: boolean;
}

/** The whole header, as it lies over a tab without search conditions. */
export const headerHeight = (hasTicker: boolean) =>
  Dimens.statusBarHeight + greetingHeight(hasTicker) + TAB_STRIP;

/** Where a tab's list begins, and how far its first section stays below the header. */
export function listInsets({ hasTicker, hasChips }: Shown) {
  const hasRow = hasChips !== undefined;
  const top = heightPercentageToDP(hasRow ? 11.2 : 1.5);
  const margin = (parseFloat(marginTabBarTop()) / 100) * Dimens.screenWidth;
  const usual = Dimens.paddingTopScrollTab + (hasTicker ? 30 : 0) + margin;
  const header = headerHeight(hasTicker) + (hasRow ? searchRowHeight(hasChips) : 0);
  // The smallest phones have less room than the header takes.
  return { top, spacer: Math.max(usual, header + 8 - top) };
}
