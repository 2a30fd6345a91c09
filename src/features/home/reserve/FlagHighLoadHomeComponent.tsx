import { Image, StyleSheet, View } from 'react-native';

import { getState } from '@/data/access';
import { getAccessToken } from '@/data/util/customer';
import { webViewHomePage } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Images } from '@/resources/images';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { MainButton } from '@/ui/UiKit';

/** While too many customers are here, the web site takes bookings. */
export function FlagHighLoadHomeComponent() {
  return (
    <View style={styles.notice}>
      <Image source={Images.FLAG_HIGH_LOAD} resizeMode="contain" style={styles.picture} />
      <MainButton
        label={t('TopScreen.go_to_home_page')}
        onPress={() =>
          NavigationHelper.navigate('WebViewScreen', {
            uri: webViewHomePage(getAccessToken(getState().auth)),
          })
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: 24, padding: 16, paddingVertical: 40 },
  picture: { width: widthPercentageToDP(90), height: widthPercentageToDP(55.2) },
});
