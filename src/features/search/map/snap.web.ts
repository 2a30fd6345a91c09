import type { ViewStyle } from 'react-native';

import type * as Phone from './snap';

/** Browsers snap by style. */
export const snapProps: typeof Phone.snapProps = () => ({
  style: { scrollSnapType: 'x mandatory', scrollPaddingLeft: 10 } as ViewStyle,
});
export const snapCard = { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle;
