import { FlashList, type FlashListProps } from '@shopify/flash-list';

import { useSeen } from '@/data/util/useSeen';

/**
 * A long list that a login or another place fills anew. In a browser one that lies below another screen
 * meanwhile measures its rows as nothing, and would draw none any more: it gets them once it is in front.
 */
export function PersonalList<T>(props: FlashListProps<T>) {
  return <FlashList {...props} data={useSeen(props.data)} />;
}
