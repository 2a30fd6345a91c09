import { memo } from 'react';
import {
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type TextStyle,
} from 'react-native';

import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { Text, Touchable } from '@/ui/UiKit';

interface Props {
  title: string;
  image: ImageSourcePropType;
  styleIcon?: StyleProp<ImageStyle>;
  /** Opens the whole list; without it there is no link. */
  onPress?: () => unknown;
  /** Look of the link. */
  style?: StyleProp<TextStyle>;
}

const eventNames: Partial<Record<string, string>> = {
  [t('TopScreen.store_near_you')]: AnalyticsName.ItemShop.all_nearest_shops,
  [t('TopScreen.book_again')]: AnalyticsName.ItemShop.all_history_shops,
  [t('FavouriteTherapists.home')]: AnalyticsName.qzn3243.all_therapist_favorite,
};

/** Title row of a section of the home. It is not drawn anew with what comes in below it. */
export const HeaderComponent = memo(function HeaderComponent({
  title,
  image,
  styleIcon,
  onPress,
  style,
}: Props) {
  return (
    <View style={styles.row}>
      <Image source={image} resizeMode="contain" style={[styles.icon, styleIcon]} />
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {onPress && (
        <Touchable onPress={onPress} eventName={eventNames[title]} style={styles.all}>
          <Text style={[styles.link, style]}>{t('TopScreen.show_all')}</Text>
        </Touchable>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
  },
  icon: { width: 25, height: 25, tintColor: Colors.persimmon },
  title: { flex: 1, fontSize: textSize(17), fontWeight: 'bold' },
  all: { minHeight: 44, justifyContent: 'center' },
  link: { fontSize: textSize(13), textDecorationLine: 'underline' },
});
