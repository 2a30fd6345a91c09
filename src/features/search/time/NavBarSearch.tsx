import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { Dimens, scale } from '@/resources/metrics';
import { SCREEN_GO_TO_SEARCH } from '@/resources/searchDefaults';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { page } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import { SearchTimeSectionComponent } from './SearchTimeSectionComponent';

/** The bar of the shop lists: the way back and the conditions of the search. */
export function NavBarSearch() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.bar}>
      <Touchable onPress={() => NavigationHelper.goBack()} style={styles.back}>
        <Icon name="angle-left" size={scale(20)} color={Colors.crimson} />
        <Text style={styles.backText}>{t('MyPage.back')}</Text>
      </Touchable>
      <View style={styles.middle}>
        <SearchTimeSectionComponent screen={SCREEN_GO_TO_SEARCH.TOP_TAB_SEARCH} />
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: {
    width: '100%',
    height: Dimens.navBarHeight,
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: Dimens.navBarPaddingTop,
    paddingRight: 16,
    borderBottomWidth: 0.5,
    borderBottomColor: Colors.lightGray,
    backgroundColor: page,
  },
  back: {
    height: Dimens.navBarHeight - Dimens.navBarPaddingTop,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
  },
  backText: { color: Colors.crimson },
  middle: { flex: 1, alignItems: 'center' },
});
