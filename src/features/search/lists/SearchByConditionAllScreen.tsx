import { Image, ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { ListType, SEARCH_BY_CONDITION_LIST } from '@/resources/searchDefaults';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { ground, hairline, radius, surface } from '@/ui/look';
import { NavBar, Text, Touchable } from '@/ui/UiKit';

/** The types of shop as tiles; each leads to its shops. */
export function SearchByConditionAllScreen() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      <NavBar title={t('TopScreen.searchByCondition')} />
      <ScrollView contentContainerStyle={styles.grid}>
        {SEARCH_BY_CONDITION_LIST.map(({ type, uriImage, title, eventShopList, eventShopMap }) => (
          <Touchable
            key={type}
            once
            onPress={() =>
              NavigationHelper.open(['BottomTabs', 'TopScreen', 'ShopAllScreen'], {
                listType: ListType.SEARCH_CONDITION,
                shopType: type,
                eventShopList,
                eventShopMap,
              })
            }
            style={styles.tile}
          >
            <Image source={uriImage} resizeMode="contain" style={styles.picture} />
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
          </Touchable>
        ))}
      </ScrollView>
    </View>
  );
}

const TILE = widthPercentageToDP(45);
const GAP = 12;

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  // A little wider than two tiles, for sizes that are rounded.
  grid: {
    width: 2 * TILE + GAP + 1,
    alignSelf: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: GAP,
    paddingVertical: 16,
  },
  tile: {
    width: TILE,
    alignItems: 'center',
    gap: 10,
    paddingVertical: 16,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: hairline,
    borderRadius: radius.card,
    backgroundColor: surface,
  },
  picture: { width: '100%', height: widthPercentageToDP(20) },
  title: { fontSize: textSize(13), fontWeight: 'bold' },
});
