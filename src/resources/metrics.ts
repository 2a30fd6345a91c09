import { Dimensions, PixelRatio, Platform } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

import { Colors } from './colors';

// Layouts are written for a screen of 375 x 812 and scaled to the window as it is at start.
const DESIGN_WIDTH = 375;
const DESIGN_HEIGHT = 812;

const { width: windowWidth, height: windowHeight } = Dimensions.get('window');
const insets = initialWindowMetrics?.insets;
const usableHeight = windowHeight - (insets?.bottom ?? 0);

/** Follows the usable height, also for widths and fonts, so that layouts keep their proportions. */
export const scale = (size: number) => (usableHeight / DESIGN_HEIGHT) * size;

/** Texts shrink with the screen, but stay readable on the smallest phones. */
export const textSize = (size: number) => Math.max(scale(size), size * 0.88);

export const horizontalScale = (size: number) => (windowWidth / DESIGN_WIDTH) * size;

const percentOf = (length: number, percent: number | string) =>
  PixelRatio.roundToNearestPixel((length * parseFloat(String(percent))) / 100);

export const widthPercentageToDP = (percent: number | string) => percentOf(windowWidth, percent);

export const heightPercentageToDP = (percent: number | string) => percentOf(usableHeight, percent);

export const checkIsSmallScreen = () => usableHeight <= 576;

export const checkSmallScreebIP7Plus = () => usableHeight <= 736;

export function marginTabBarTop(): '16.5%' | '13.5%' | '11%' {
  if (usableHeight <= 600) return '16.5%';
  return usableHeight <= 1000 ? '13.5%' : '11%';
}

export const isIOS = () => Platform.OS === 'ios';

// Without a cutout the status bar is 20 to 24 high; from 59 on it makes room for the island.
export const isIphoneX = () => (insets?.top ?? 0) > 24;

export const checkDynamicIsland = () => isIOS() && (insets?.top ?? 0) >= 59;

/** Fixed sizes, not scaled. */
export const Dimens = {
  baseMargin: 20,
  basePadding: 20,
  marginHorizontal: 16,
  marginVertical: 16,
  navBarHeight: 56,
  navBarPaddingTop: 0,
  buttonHeight: 44,
  bottomBar: 49,
  statusBarHeight: 10,
  screenWidth: windowWidth,
  screenHeight: windowHeight,
  paddingTopScrollTab: 72 + (windowWidth * 15) / 428,
};

export const GlobalStyles = {
  shadow: {
    shadowColor: Colors.black,
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.1,
    shadowRadius: 2,
    elevation: 2,
  },
  shadowAround: {
    shadowColor: Colors.black,
    shadowOffset: { width: 0, height: 0 },
    shadowOpacity: 0.25,
    shadowRadius: 4,
    elevation: 4,
  },
  shadowSection: {
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.25,
    shadowRadius: 3.84,
    elevation: 5,
  },
};
