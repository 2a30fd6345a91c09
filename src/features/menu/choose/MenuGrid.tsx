import { FlatList } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import type { Id } from '@/types/base';
import type { Menu, MenuCategory, PreviousOrderLine } from '@/types/booking';
import { font, quietText } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { CardMenu } from './CardMenu';
import { isCourse, isOrderGone, isPreviousOrder } from './menus.rules';

interface Props {
  category: MenuCategory;
  /** What the customer had the last time. */
  order: readonly PreviousOrderLine[];
  /** The menu that is booked now. */
  chosen: Id | undefined;
  onPress: (menu: Menu) => void;
}

/** The courses of a category, two beside each other. */
export function MenuGrid({ category, order, chosen, onPress }: Props) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const isGone = isOrderGone(order);
  return (
    <FlatList
      data={(category.menu ?? []).filter(isCourse)}
      keyExtractor={({ id }) => String(id)}
      numColumns={2}
      columnWrapperStyle={styles.row}
      contentContainerStyle={[styles.list, { paddingBottom: 16 + bottom }]}
      ListHeaderComponent={
        category.description ? <Text style={styles.about}>{category.description}</Text> : null
      }
      renderItem={({ item }) => {
        const isPrevious = !item.is_custom_menu && isPreviousOrder(item, order);
        return (
          <CardMenu
            menu={item}
            isPrevious={isPrevious}
            isSelected={item.id === chosen}
            disabled={isPrevious && isGone}
            onPress={onPress}
          />
        );
      }}
    />
  );
}

const sheet = createDynamicStyle({
  list: { rowGap: 16, padding: 16 },
  row: { justifyContent: 'space-between' },
  about: { fontSize: font.small, lineHeight: textSize(20), color: quietText },
});
