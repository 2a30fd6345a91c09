import { Image, StyleSheet, View } from 'react-native';

import { openOutside } from '@/data/util/webPages';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Environment } from '@/resources/environment';
import { Images } from '@/resources/images';
import { t } from '@/resources/translator';
import { IconButton } from '@/ui/UiKit';

const links = [
  {
    type: 'HP',
    label: t('TopScreen.homePage'),
    image: Images.ICON_HP,
    url: () => Environment.WEB_HOST,
  },
  { type: 'X', label: 'X', image: Images.ICON_X, url: () => Environment.X_PAGE },
  {
    type: 'Facebook',
    label: 'Facebook',
    image: Images.ICON_FACEBOOK,
    url: () => Environment.FACEBOOK_PAGE,
  },
  {
    type: 'Instagram',
    label: 'Instagram',
    image: Images.ICON_INSTAGRAM,
    url: () => Environment.INSTAGRAM_PAGE,
  },
];

/** The chain's pages outside the app. */
export function LinkRow() {
  return (
    <View style={styles.row}>
      {links.map(({ type, label, image, url }) => (
        <IconButton
          key={type}
          accessibilityRole="link"
          accessibilityLabel={label}
          eventName={AnalyticsName.TopScreenChooseTime.SNS_ICON_TAP}
          eventParam={{ sns_type: type }}
          onPress={() => openOutside(url())}
          style={styles.link}
        >
          <Image source={image} resizeMode="contain" style={styles.icon} />
        </IconButton>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  link: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 28, height: 28, tintColor: Colors.gray66 },
});
