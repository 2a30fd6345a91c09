import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectCoursesMinutes } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { formatNumberToMoney } from '@/data/util/format';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, font, hairline, radius, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { CategoryItem } from './CategoryItem';
import { chipsOf, packageText, type MenuPackage } from './packages.rules';

interface Props {
  menus: readonly MenuPackage[];
  hidesPrices: boolean;
  canSelect: (menu: MenuPackage) => boolean;
  onSelect: (menu: MenuPackage, index: number) => void;
  /** What the selected menu's price doesn't include. */
  note: string | undefined;
}

/** A person's menus. */
export function ListMenuItem({ menus, hidesPrices, canSelect, onSelect, note }: Props) {
  const styles = useStyles(sheet);
  const categories = useAppSelector(selectCoursesMinutes);
  return menus.map((menu, index) => {
    const isHidden = hidesPrices || isTrue(menu.setting_price_display);
    const price = isHidden ? t('txtHidePrice') : formatNumberToMoney(menu.total_price, ',', '-');
    const isOff = !canSelect(menu);
    return (
      <View key={index} style={styles.item}>
        <View style={styles.row}>
          <View style={styles.menu}>
            <View style={styles.chips}>
              {chipsOf(menu, categories).map(({ part, minutes, ...chip }) => (
                <CategoryItem
                  key={part}
                  {...chip}
                  text={t('completeBooking.menu_content_minute', { value: minutes })}
                />
              ))}
            </View>
            <Text style={styles.price}>
              {t('completeBooking.menu_amount_of_money')}
              {t('completeBooking.menu_content_tax_included', { value: price })}
            </Text>
          </View>
          <Touchable
            accessibilityLabel={`${packageText(menu, false)} ${t('completeBooking.menu_content_item_select')}`}
            accessibilityState={{ selected: menu.selected }}
            disable={isOff}
            onPress={() => onSelect(menu, index)}
            style={[styles.button, menu.selected && styles.selected, isOff && styles.off]}
          >
            <Text style={[styles.label, menu.selected && styles.selectedLabel]}>
              {t('completeBooking.menu_content_item_select')}
            </Text>
          </Touchable>
        </View>
        {menu.selected && !!note && <Text style={styles.note}>{note}</Text>}
      </View>
    );
  });
}

const sheet = createDynamicStyle({
  item: { paddingVertical: 10, borderBottomWidth: 1, borderBottomColor: hairline },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  menu: { flex: 1, gap: 8 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 6 },
  price: { fontSize: font.body, fontWeight: 'bold' },
  button: {
    minWidth: 72,
    minHeight: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: radius.pill,
    backgroundColor: Colors.lightGrayC,
  },
  selected: { backgroundColor: Colors.persimmon },
  off: { opacity: 0.4 },
  label: { fontSize: font.body, fontWeight: 'bold', color: Colors.textBlack },
  selectedLabel: { color: Colors.white },
  note: { marginTop: 6, fontSize: font.note, color: accentText },
});
