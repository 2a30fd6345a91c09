import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { card, font, hairline, radius, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { likeButtons, type Answer } from './information.rules';
import type { ShopContentState } from './useShopContent';

const PRESSED = '#cd5c5c';

/** Asks whether the customer would go to this shop. */
export function LikeQuestion({ content }: { content: ShopContentState }) {
  const styles = useStyles(sheet);
  const { shop, like } = content.data;
  const { isAsked, yes, no } = likeButtons(like);
  const { likeShop, disLikeShop } = AnalyticsName.ShopDetailScreen;
  // Nobody is thanked for an answer that couldn't be read.
  if (content.customerId && like === undefined) return null;

  const button = (label: string, icon: typeof Images.IC_NOTE, eventName: string, sets?: Answer) =>
    !!sets && (
      <Touchable
        eventName={eventName}
        accessibilityState={{ selected: !isAsked }}
        onPress={() => content.answerLike(sets)}
        style={styles.button}
      >
        <Image
          source={icon}
          resizeMode="contain"
          tintColor={isAsked ? Colors.persimmon : PRESSED}
          style={styles.icon}
        />
        <Text style={styles.label}>{label}</Text>
      </Touchable>
    );
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('ShopDetail.title_like')}
      </Text>
      <Text style={styles.text}>
        {isAsked
          ? t('ShopDetail.tell_me_your_favorites', { value: shop.shop_name })
          : t('ShopDetail.thank_you_evaluate')}
      </Text>
      <View style={styles.buttons}>
        {button(t('ShopDetail.like'), Images.HISTORYBOOKING_LIKE_NEW, likeShop, yes)}
        {button(t('ShopDetail.dislike'), Images.HISTORYBOOKING_DISLIKE_NEW, disLikeShop, no)}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  card: { ...card, gap: 8, marginTop: 20, padding: 16 },
  title: { fontSize: font.heading, fontWeight: 'bold' },
  text: { fontSize: font.small, lineHeight: 21 },
  buttons: { flexDirection: 'row', gap: 10 },
  button: {
    flex: 1,
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderWidth: 1,
    borderRadius: radius.pill,
    borderColor: hairline,
  },
  icon: { width: 20, height: 20 },
  label: { fontSize: font.body },
});
