import { FlashList, type FlashListProps } from '@shopify/flash-list';

import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';

/**
 * A long list that a login empties and fills again. In a browser one that lies below a booking meanwhile
 * measures its rows as nothing, and would draw none any more: another customer has another list.
 */
export function PersonalList<T>(props: FlashListProps<T>) {
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  return <FlashList key={customer} {...props} />;
}
