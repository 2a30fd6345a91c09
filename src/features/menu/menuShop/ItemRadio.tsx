import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { formatNumberToMoney } from '@/data/util/format';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { Text, Touchable } from '@/ui/UiKit';

import { menuRow } from './menuRow';
import type { ListedMenu } from './selection.rules';

interface Props {
  menu: ListedMenu;
  isFirst: boolean;
  onPress: (menu: ListedMenu) => void;
}

export function ItemRadio({ menu, isFirst, onPress }: Props) {
  const styles = useStyles(sheet);
  const { id, name = ' ', total_price: price, selected } = menu;
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: selected }}
      eventName={AnalyticsName.MenuShop.menu_selected.replace('{{id}}', String(id))}
      onPress={() => onPress(menu)}
      style={[styles.row, !isFirst && styles.line, selected && styles.chosen]}
    >
      <View style={[styles.ring, selected && styles.chosenRing]}>
        {selected && <View style={styles.dot} />}
      </View>
      <Text style={[styles.name, selected && styles.chosenText]}>{name}</Text>
      <Text style={[styles.price, selected && styles.chosenText]}>
        {formatNumberToMoney(price)}円
      </Text>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  ...menuRow,
  ring: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 10,
    borderColor: Colors.darkGray,
  },
  chosenRing: { borderColor: Colors.persimmon },
  dot: { width: 11, height: 11, borderRadius: 6, backgroundColor: Colors.persimmon },
});
