import { Pressable, Switch, View } from 'react-native';

import { getState } from '@/data/access';
import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { formatNumberToMoney } from '@/data/util/format';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { TARGET } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { menuRow } from './menuRow';
import type { ListedMenu } from './selection.rules';

interface Props {
  menu: ListedMenu;
  isFirst: boolean;
  onChange: (menu: ListedMenu) => void;
}

const EVENTS = AnalyticsName.MenuShop;
const GREEN = '#34C759';
/** Browsers take the colour of a switch that is on from a property of their own. */
const browserColors = { activeThumbColor: Colors.white };

export function ItemToogle({ menu, isFirst, onChange }: Props) {
  const styles = useStyles(sheet);
  const { id, name, total_price: price, selected, disable } = menu;
  const turn = () => {
    const customer_id = getCustomerID(getState().auth);
    const event = selected ? EVENTS.option_off : EVENTS.option_on;
    logEvent(event.replace('{{id}}', String(id)), customer_id ? { customer_id } : undefined);
    onChange({ ...menu, selected: !selected });
  };
  return (
    <View style={[styles.row, !isFirst && styles.line, selected && styles.chosen]}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        disabled={disable}
        onPress={turn}
        style={styles.label}
      >
        <Text style={[styles.name, selected && styles.chosenText]}>{name || ' '}</Text>
        <Text style={[styles.price, selected && styles.chosenText]}>
          {formatNumberToMoney(price)}円
        </Text>
      </Pressable>
      <Switch
        accessibilityLabel={name}
        value={selected}
        disabled={disable}
        onValueChange={turn}
        trackColor={{ false: Colors.lightGrayC, true: GREEN }}
        thumbColor={Colors.white}
        style={styles.switch}
        {...browserColors}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  ...menuRow,
  label: { flex: 1, minHeight: TARGET, flexDirection: 'row', alignItems: 'center', gap: 10 },
  switch: { transform: [{ scale: 0.9 }] },
});
