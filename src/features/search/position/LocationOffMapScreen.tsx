import { Image, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { page, quietText } from '@/ui/look';
import { MainButton, NavBar, Text } from '@/ui/UiKit';

import { openLocationSettings } from './openLocationSettings';

/** In place of the map while there is no position to centre it on. */
export function LocationOffMapScreen() {
  const styles = useStyles(sheet);
  const isConnect = useAppSelector(({ stack }) => stack.paramsLoadHome.isConnect);
  return (
    <View style={styles.screen}>
      <NavBar title={t('ShopSearch.title')} />
      <View style={styles.content}>
        <Image source={Images.ICONS_ERROR_NEW} resizeMode="contain" style={styles.icon} />
        <Text accessibilityRole="header" style={styles.title}>
          {t('ShopSearch.location_off')}
        </Text>
        <Text style={styles.text}>{t('ShopSearch.location_off_map')}</Text>
        <MainButton
          label={t('ShopSearch.to_settings')}
          onPress={() => openLocationSettings(isConnect)}
        />
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  icon: { width: 64, height: 64, marginBottom: 20 },
  title: {
    textAlign: 'center',
    fontSize: textSize(20),
    lineHeight: textSize(30),
    fontWeight: 'bold',
  },
  text: {
    maxWidth: 300,
    marginTop: 12,
    marginBottom: 28,
    textAlign: 'center',
    fontSize: textSize(15),
    lineHeight: textSize(24),
    color: quietText,
  },
});
