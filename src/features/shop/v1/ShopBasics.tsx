import type { ReactNode, Ref } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { PlaceMap } from '@/features/search/map/PlaceMap';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, fingerHigh, font, ground, hairline, quietText, radius } from '@/ui/look';
import { Icon, type IconName, Retry, Text, Touchable } from '@/ui/UiKit';

import { budget, factsOf } from './information.rules';
import type { ShopContentState } from './useShopContent';

interface Props {
  content: ShopContentState;
  ref: Ref<View>;
}

/** Where the shop is, what it costs and when it is open. */
export function ShopBasics({ content, ref }: Props) {
  const styles = useStyles(sheet);
  const { shopNo, data } = content;
  const { shop, price, hasPrice } = data;
  const cost = price && budget(price, shopNo);
  return (
    <View ref={ref} style={styles.block}>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('ShopDetail.detail_shop')}
      </Text>
      <Row icon="pin" label={t('ShopDetail.map')}>
        <Text style={styles.value}>{shop.address}</Text>
      </Row>
      <View style={styles.map}>
        <PlaceMap shop={shop} onPress={content.openMap} />
      </View>
      {!!shop.tel && (
        <Row icon="phone" label={t('ShopDetail.number')}>
          <Touchable
            accessibilityRole="link"
            onPress={content.call}
            eventName={AnalyticsName.ShopDetail.phone}
            eventParam={{ shop_no: shopNo }}
            style={styles.phone}
          >
            <Text style={[styles.value, styles.link]}>{shop.tel}</Text>
          </Touchable>
        </Row>
      )}
      {(!!cost || hasPrice === false) && (
        <Row icon="ticket" label={t('ShopDetail.cost')}>
          {cost ? <Text style={styles.value}>{cost}</Text> : <Retry onPress={content.refresh} />}
        </Row>
      )}
      {factsOf(shop, shopNo).map(({ icon, label, value }) => (
        <Row key={label} icon={icon} label={label}>
          <Text style={styles.value}>{value}</Text>
        </Row>
      ))}
    </View>
  );
}

interface RowProps {
  icon: IconName;
  label: string;
  children: ReactNode;
}

function Row({ icon, label, children }: RowProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <Icon name={icon} size={18} color={Colors.persimmon} />
      <Text style={styles.label}>{label}</Text>
      <View style={styles.content}>{children}</View>
    </View>
  );
}

const sheet = createDynamicStyle({
  block: { paddingHorizontal: 16, paddingTop: 24 },
  heading: { marginBottom: 4, fontSize: font.title, fontWeight: 'bold' },
  row: {
    flexDirection: 'row',
    gap: 8,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  label: { width: 84, fontSize: font.small, lineHeight: textSize(21), color: quietText },
  content: { flex: 1 },
  value: { fontSize: font.small, lineHeight: textSize(21) },
  phone: { ...fingerHigh(21), alignSelf: 'flex-start' },
  link: { fontSize: font.body, fontWeight: 'bold', color: accentText },
  map: {
    height: scale(150),
    marginVertical: 12,
    overflow: 'hidden',
    borderRadius: radius.field,
    backgroundColor: ground,
  },
});
