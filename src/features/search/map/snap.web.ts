import type { ViewStyle } from 'react-native';

import type * as Phone from './snap';

const MANDATORY = 'x mandatory';

/** Browsers snap by style. */
export const snapProps: typeof Phone.snapProps = () => ({
  style: { scrollSnapType: MANDATORY, scrollPaddingLeft: 10 } as ViewStyle,
});
export const snapCard = { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle;

/** A jump would end at the last card that is drawn already. */
export const setSnapping: typeof Phone.setSnapping = (list, isOn) => {
  const node = list?.getScrollableNode() as HTMLElement | undefined;
  if (node) node.style.scrollSnapType = isOn ? MANDATORY : 'none';
};
