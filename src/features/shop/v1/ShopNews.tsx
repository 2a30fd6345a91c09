import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { openOutside } from '@/data/util/webPages';
import { newsLabels } from '@/features/search/shop/shop.rules';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import type { Shop } from '@/types/shop';
import { font, ground, radius, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

/** A line of news over the page. */
export function ShopNews({ shop }: { shop: Shop }) {
  const styles = useStyles(sheet);
  const { store_information_status: status, store_information_link: link } = shop;
  if (!isTrue(status)) return null;
  const label = newsLabels[String(status)];
  const canOpen = isTrue(shop.store_information_enable) && !!link;
  const news = (
    <>
      {!!label && (
        <View style={styles.label}>
          <Text style={styles.labelText}>{label}</Text>
        </View>
      )}
      <Text numberOfLines={1} style={styles.text}>
        {shop.store_information_content}
      </Text>
    </>
  );
  if (!canOpen) return <View style={styles.news}>{news}</View>;
  return (
    <Touchable accessibilityRole="link" onPress={() => openOutside(link)} style={styles.news}>
      {news}
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  news: {
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    backgroundColor: ground,
  },
  label: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: radius.pill,
    backgroundColor: Colors.persimmon,
  },
  labelText: { fontSize: font.note, fontWeight: 'bold', color: Colors.white },
  text: { flex: 1, fontSize: font.small },
});
