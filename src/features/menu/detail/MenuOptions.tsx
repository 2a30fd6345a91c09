import { Image, View } from 'react-native';

import { getState } from '@/data/access';
import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { formatNumberToMoney } from '@/data/util/format';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { Menu } from '@/types/booking';
import { font, hairline, quietText, radius, surface } from '@/ui/look';
import { ImageView, Text, Touchable } from '@/ui/UiKit';

const EVENTS = AnalyticsName.MenuShop;

interface Props {
  options: readonly Menu[];
  chosen: readonly Menu[];
  shopId: ShopId | undefined;
  onPress: (option: Menu) => void;
}

export function MenuOptions({ options, chosen, shopId, onPress }: Props) {
  const styles = useStyles(sheet);
  if (options.length === 0) return <Text style={styles.none}>{t('MenuChoice.noOptions')}</Text>;
  return (
    <View style={styles.list}>
      {options.map((option) => {
        const checked = chosen.some(({ id }) => sameId(id, option.id));
        const press = () => {
          const event = checked ? EVENTS.option_off : EVENTS.option_on;
          const customer_id = getCustomerID(getState().auth);
          logEvent(event.replace('{{id}}', String(option.id)), { shop_id: shopId, customer_id });
          onPress(option);
        };
        return (
          <Touchable
            key={option.id}
            accessibilityRole="checkbox"
            accessibilityState={{ checked }}
            onPress={press}
            style={[styles.card, checked && styles.checked]}
          >
            {!!option.image && <ImageView source={{ uri: option.image }} style={styles.image} />}
            <Text style={styles.name}>{option.name}</Text>
            <Text style={styles.price}>+{formatNumberToMoney(option.total_price)}円</Text>
            <Image source={checked ? Images.IC_CHECK : Images.IC_UNCHECK} style={styles.mark} />
          </Touchable>
        );
      })}
    </View>
  );
}

const sheet = createDynamicStyle({
  none: { padding: 16, fontSize: font.body, color: quietText },
  list: { gap: 14, padding: 16 },
  card: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 10,
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: hairline,
    backgroundColor: surface,
  },
  checked: { borderColor: Colors.persimmon },
  image: { width: 70, aspectRatio: 4 / 3, borderRadius: 4 },
  name: { flex: 1, fontSize: font.body, lineHeight: textSize(21) },
  price: { fontSize: font.body, fontWeight: 'bold' },
  mark: { position: 'absolute', top: -8, right: -8, width: 22, height: 22 },
});
