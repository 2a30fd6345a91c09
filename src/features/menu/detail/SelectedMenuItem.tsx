import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Menu } from '@/types/booking';
import { font } from '@/ui/look';
import { PriceText } from '@/ui/PriceText';
import { MainButton, Text } from '@/ui/UiKit';

import type { MenuOrder } from '../order';
import { menuLines, splitLines } from './detail.rules';
import type { MenuDetail } from './useMenuDetail';

/** Shorter courses can't be distributed. */
const SHORTEST = 15;

interface Props {
  order: MenuOrder;
  options: readonly Menu[];
  detail: MenuDetail;
}

export function SelectedMenuItem({ order, options, detail }: Props) {
  const styles = useStyles(sheet);
  const { menu, choice } = detail;
  const parts = splitLines(choice.rows);
  const lines = parts.length > 0 ? [...parts, ...choice.addOns] : menuLines(menu, options);
  return (
    <View style={styles.box}>
      <View style={styles.row}>
        <View style={styles.lines}>
          {lines.map((line, index) => (
            <Text key={index} style={styles.line}>
              {line}
            </Text>
          ))}
        </View>
        <PriceText price={choice.price} unit="円" style={styles.price} />
      </View>
      {Number(order.treatment_minutes) > SHORTEST && (
        <MainButton
          label={t('MenuDetail.button_customize')}
          eventName={AnalyticsName.MenuShop.customize_selected.replace('{{id}}', String(menu.id))}
          eventParam={{ shop_id: order.shop_id }}
          onPress={detail.customize}
          style={styles.button}
        />
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  box: { padding: 16 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 16 },
  lines: { flex: 1 },
  line: { fontSize: font.body, lineHeight: textSize(24) },
  price: { fontSize: font.heading },
  button: { alignSelf: 'center', width: '70%', marginTop: 16 },
});
