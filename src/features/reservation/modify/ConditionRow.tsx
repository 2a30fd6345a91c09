import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { SearchCondition } from '@/types/booking';
import { card, font, quietText } from '@/ui/look';
import { Icon, type IconName, Text, Touchable } from '@/ui/UiKit';

import type { Reservation } from '../detail/reservation.rules';
import { shortStart } from './condition.rules';

interface Props {
  reservation: Reservation;
  condition: SearchCondition;
  /** What another search begins with. */
  search: SearchCondition | undefined;
}

/** What the reservation is to become; a press searches anew. */
export function ConditionRow({ reservation: { first, shop }, condition, search }: Props) {
  const styles = useStyles(sheet);
  const minutes = condition.coursesMinutes.treatment_minutes;
  const openSearch = () =>
    NavigationHelper.navigate('SearchOfModifyScreen', {
      shopId: first.mst_shop_id,
      searchConditonObj: search,
      shopStartTime: shop.shop_business_start_time,
      shopEndTime: shop.shop_business_end_time,
      dataShop: shop,
    });
  return (
    <Touchable onPress={openSearch} style={styles.row}>
      <View style={styles.text}>
        <Text style={styles.label}>{t('ChoosePerson.searchCondition')}</Text>
        <View style={styles.facts}>
          <Fact icon="person" text={`${condition.numberOfCustomers} .`} />
          <Fact text={`${shortStart(condition)} .`} />
          <Fact icon="clock" text={`${minutes}${t('ChoosePerson.minutes')} .`} />
          <Fact text={t('ChoosePerson.name') + (condition.haveTherapist ?? '')} />
        </View>
      </View>
      <Icon name="angle-right" size={18} color={Colors.persimmon} />
    </Touchable>
  );
}

/** Stays in one line. */
function Fact({ icon, text }: { icon?: IconName; text: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.fact}>
      {!!icon && <Icon name={icon} size={15} color={Colors.persimmon} />}
      <Text style={styles.value}>{text}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  row: { ...card, flexDirection: 'row', alignItems: 'center', gap: 8, padding: 14 },
  text: { flex: 1, gap: 6 },
  label: { fontSize: font.small, color: quietText },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 4 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  value: { fontSize: font.body, fontWeight: 'bold' },
});
