import { Image, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { radius } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

interface Props {
  title?: string;
  searchText?: string;
  hideIcon?: boolean;
  inputStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  onPress: () => unknown;
}

/** Looks like a text field; the typing is done in the sheet that a press opens. */
export function SearchBox({
  title = t('ShopSearch.keyword'),
  searchText = t('ShopSearch.keyword_hint'),
  hideIcon = false,
  inputStyle,
  textStyle,
  disabled = false,
  onPress,
}: Props) {
  const styles = useStyles(sheet);
  return (
    <View>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Touchable
        disable={disabled}
        accessibilityLabel={`${title} ${searchText}`}
        onPress={onPress}
        style={[styles.box, inputStyle]}
      >
        {!hideIcon && (
          <Image source={Images.ICON_SEARCH_OUTLINE} resizeMode="contain" style={styles.icon} />
        )}
        <Text numberOfLines={1} style={[styles.text, textStyle]}>
          {searchText}
        </Text>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  title: { marginBottom: 10, fontSize: textSize(17), fontWeight: 'bold' },
  box: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    borderWidth: 2,
    borderColor: createDynamicValue(Colors.greyHeader, Colors.shuttleGray),
    borderRadius: radius.field,
    opacity: 1,
  },
  icon: { width: 17, height: 17 },
  text: { flex: 1, fontSize: textSize(22), color: '#8D8D8D' },
});
