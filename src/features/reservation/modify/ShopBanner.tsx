import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import { getURIImageShop } from '@/data/shops/shops';
import { sameId } from '@/data/util/compare';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { SearchCondition } from '@/types/booking';
import type { ReservationShop } from '@/types/reservation';
import { font } from '@/ui/look';
import { Icon, type IconName, ImageView, Text } from '@/ui/UiKit';
import { useAnnounced } from '@/ui/useAnnounced';

import { startText, therapistLabel } from './condition.rules';

interface Props {
  shop: ReservationShop;
  condition: SearchCondition;
}

/** The shop's picture with what the reservation is to become. */
export function ShopBanner({ shop, condition }: Props) {
  const photo = shop.image_all?.find(({ status }) => sameId(status, 0));
  useAnnounced(startText(condition));
  const facts: [IconName, string][] = [
    ['person', t('modifyBooking.persons', { value: condition.numberOfCustomers })],
    ['calendar', startText(condition)],
    ['person', therapistLabel(condition)],
    ['clock', `${condition.coursesMinutes.treatment_minutes}${t('ChoosePerson.minutes')}`],
  ];
  return (
    <View style={styles.banner}>
      <ImageView
        source={photo && { uri: getURIImageShop(photo.shop_no, photo.image) }}
        blurRadius={2}
        style={StyleSheet.absoluteFill}
      />
      <LinearGradient
        colors={['rgba(0,0,0,0.25)', 'rgba(0,0,0,0.75)']}
        style={StyleSheet.absoluteFill}
      />
      <Text accessibilityRole="header" style={styles.name}>
        {shop.shop_name}
      </Text>
      <View style={styles.facts}>
        {facts.map(([icon, text], index) => (
          <View key={index} style={styles.fact}>
            <Icon name={icon} size={15} color={Colors.white} />
            <Text numberOfLines={1} style={styles.text}>
              {text}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { minHeight: scale(150), justifyContent: 'flex-end', gap: 8, padding: 16 },
  name: { fontSize: font.title, fontWeight: 'bold', color: Colors.white },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 14, rowGap: 4 },
  fact: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { flexShrink: 1, fontSize: font.small, fontWeight: 'bold', color: Colors.white },
});
