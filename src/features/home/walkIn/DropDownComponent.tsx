import { useRef, useState } from 'react';
import { ScrollView, View, type LayoutRectangle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { Colors } from '@/resources/colors';
import { Dimens, GlobalStyles } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { field, font, hairline, quietText, surface, TARGET } from '@/ui/look';
import { Modal } from '@/ui/Modal';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import type { NearShop } from './useNearShops';

interface Props {
  shops: readonly NearShop[];
  /** Without one the scanner is offered. */
  chosen: NearShop | undefined;
  onChoose: (shop: NearShop) => void;
  onScan: () => void;
}

const LEAST = 220;

/** The shop where the customer stands; the last entry of the list leads to the scanner. */
export function DropDownComponent({ shops, chosen, onChoose, onScan }: Props) {
  const styles = useStyles(sheet);
  const box = useRef<View>(null);
  const [place, setPlace] = useState<LayoutRectangle>();
  const close = () => setPlace(undefined);
  const toggleDropdown = () =>
    box.current?.measureInWindow((x, y, width, height) => setPlace({ x, y, width, height }));
  const pick = (action: () => void) => () => {
    close();
    action();
  };

  return (
    <View ref={box} collapsable={false} style={styles.box}>
      <Touchable
        accessibilityState={{ expanded: !!place }}
        onPress={toggleDropdown}
        style={styles.field}
      >
        {chosen ? <ShopName shop={chosen} /> : <ScanLabel />}
        <Icon name="angle-down" size={18} color={Colors.persimmon} />
      </Touchable>
      {place && (
        <Modal onRequestClose={close}>
          <Touchable
            accessibilityLabel={t('Kit.close')}
            activeOpacity={1}
            onPress={close}
            style={styles.layer}
          />
          <View
            style={[
              styles.panel,
              {
                top: place.y + place.height + 1,
                left: place.x,
                width: place.width,
                maxHeight: Math.max(LEAST, Dimens.screenHeight - place.y - place.height - 24),
              },
            ]}
          >
            <ScrollView>
              {shops.map((shop) => (
                <Touchable
                  key={shop.id}
                  accessibilityState={{ selected: sameId(shop.id, chosen?.id) }}
                  onPress={pick(() => onChoose(shop))}
                  style={styles.row}
                >
                  <ShopName shop={shop} />
                </Touchable>
              ))}
              <Touchable onPress={pick(onScan)} style={styles.row}>
                <ScanLabel />
              </Touchable>
            </ScrollView>
          </View>
        </Modal>
      )}
    </View>
  );
}

function ShopName({ shop }: { shop: NearShop }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.texts}>
      <Text numberOfLines={1} style={styles.name}>
        {shop.shop_name}
      </Text>
      <Text numberOfLines={1} style={styles.address}>
        {shop.address}
      </Text>
    </View>
  );
}

function ScanLabel() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.scan}>
      <Icon name="camera" size={22} color={Colors.persimmon} />
      <Text style={styles.scanText}>{t('qrCodeBooking.readShopCode')}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  box: { flex: 1 },
  field: {
    ...field,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
  },
  layer: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  panel: { ...field, ...GlobalStyles.shadow, position: 'absolute', backgroundColor: surface },
  row: {
    minHeight: TARGET + 8,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: font.body, fontWeight: 'bold' },
  address: { fontSize: font.note, color: quietText },
  scan: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  scanText: { flexShrink: 1, fontSize: font.small },
});
