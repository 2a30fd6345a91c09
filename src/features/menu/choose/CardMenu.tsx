import { memo } from 'react';
import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Menu } from '@/types/booking';
import { accentText, disabled as off, font, hairline, radius, surface } from '@/ui/look';
import { PriceText } from '@/ui/PriceText';
import { ImageView, Text, Touchable } from '@/ui/UiKit';

interface Props {
  menu: Menu;
  isPrevious: boolean;
  isSelected: boolean;
  disabled: boolean;
  onPress: (menu: Menu) => void;
}

export const CardMenu = memo(function CardMenu({
  menu,
  isPrevious,
  isSelected,
  disabled,
  onPress,
}: Props) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityState={{ selected: isSelected, disabled }}
      disable={disabled}
      onPress={() => onPress(menu)}
      style={[styles.card, isSelected && styles.selected, disabled && styles.off]}
    >
      {!!menu.image && <ImageView source={{ uri: menu.image }} style={styles.image} />}
      {isSelected && <Image source={Images.IC_CHECK} style={styles.check} />}
      {isPrevious && <Text style={styles.tag}>{t('MenuChoice.lastUsed')}</Text>}
      <View style={styles.body}>
        <Text numberOfLines={3} style={styles.name}>
          {menu.name}
        </Text>
        {disabled ? (
          <Text style={styles.gone}>{t('MenuChoice.gone')}</Text>
        ) : (
          <PriceText
            price={menu.total_price}
            unit={menu.is_custom_menu ? ' 円～' : ' 円'}
            style={styles.price}
          />
        )}
      </View>
    </Touchable>
  );
});

const sheet = createDynamicStyle({
  card: {
    width: '48%',
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: hairline,
    backgroundColor: surface,
  },
  selected: {
    borderWidth: 2,
    borderColor: Colors.persimmon,
    backgroundColor: createDynamicValue(Colors.bgGreyWhite, Colors.tuna),
  },
  off: { opacity: 1, backgroundColor: off.ground },
  image: {
    width: '100%',
    aspectRatio: 4 / 3,
    borderTopLeftRadius: radius.field - 1,
    borderTopRightRadius: radius.field - 1,
  },
  check: { position: 'absolute', top: -10, right: -10, width: 20, height: 20 },
  tag: {
    position: 'absolute',
    top: -8,
    left: -6,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: radius.pill,
    borderColor: Colors.persimmon,
    fontSize: font.note,
    fontWeight: 'bold',
    color: '#C93E00',
    backgroundColor: Colors.white,
  },
  body: { flex: 1, justifyContent: 'space-between', gap: 8, padding: 10 },
  name: { fontSize: font.small, lineHeight: textSize(19) },
  price: { textAlign: 'right', fontSize: font.body, color: accentText },
  gone: { fontSize: font.note, color: Colors.crimson },
});
