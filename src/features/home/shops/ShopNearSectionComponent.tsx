import { FlatList, View, type ImageSourcePropType } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { keyExtractor } from '@/data/util/lists';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { Constant } from '@/resources/constants';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Flag } from '@/types/base';
import type { ShopList } from '@/types/shop';
import type { FlagHighLoad } from '@/types/state';
import { surface } from '@/ui/look';
import { Icon, IconButton } from '@/ui/UiKit';

import { HeaderComponent } from '../sections/HeaderComponent';
import { Shape } from '../sections/Shape';
import { CheckPermissionComponent } from './CheckPermissionComponent';
import { CARD_WIDTH, ShopItemComponent } from './ShopItemComponent';

const { AVAILABLE, PAST, SUGGEST_SHOP } = Constant.ListType;
const GAP = 12;
/** More than these are only in the full list. */
const SHOWN = 10;

const photoFlags: Record<number, keyof FlagHighLoad> = {
  [AVAILABLE]: 'is_show_image_block_near_shop',
  [PAST]: 'is_show_image_block_past_shop',
  [SUGGEST_SHOP]: 'is_show_image_block_suggest_shop',
};

interface Props {
  title: string;
  data?: ShopList;
  /** A `ListType`. */
  type: number;
  eventShop: string;
  eventShopList: string;
  eventShopMap: string;
  iconImage: ImageSourcePropType;
  /** One letter for each card. */
  nameShop: readonly string[];
  needsPosition?: boolean;
}

/** While the home loads, a row keeps its place; only members have been to a shop before. */
function useIsExpected(type: number): boolean {
  const isMember = useAppSelector(({ auth }) => !!getCustomerID(auth));
  const isLoading = useAppSelector(
    ({ stack }) => stack.dataHome.loading === Constant.LoadingType.Loading,
  );
  return isLoading && (isMember || type !== PAST);
}

/** One row of shop cards. */
export function ShopNearSectionComponent({
  title,
  data,
  type,
  eventShop,
  eventShopList,
  eventShopMap,
  iconImage,
  nameShop,
  needsPosition,
}: Props) {
  const styles = useStyles(sheet);
  const photoFlag = useAppSelector((state) => selectHighload(state)[photoFlags[type]]);
  const isExpected = useIsExpected(type) && !data?.shops;
  const shops = data?.shops ?? [];
  if (!shops.length && type !== AVAILABLE && !isExpected) return null;

  const hasNews = shops.some((shop) => parseInt(String(shop.store_information_status), 10) > 0);
  const showAll = () =>
    NavigationHelper.open(['BottomTabs', 'TopScreen', 'ShopAllScreen'], {
      listType: type,
      eventShopList,
      eventShopMap,
    });

  return (
    <View style={styles.section}>
      <HeaderComponent
        title={title}
        image={iconImage}
        onPress={type === SUGGEST_SHOP ? undefined : showAll}
      />
      {isExpected && <Shape style={styles.shape} />}
      <CheckPermissionComponent needsPosition={needsPosition} />
      <FlatList
        horizontal
        data={shops}
        keyExtractor={keyExtractor}
        showsHorizontalScrollIndicator={false}
        initialNumToRender={2}
        maxToRenderPerBatch={2}
        windowSize={3}
        getItemLayout={(_, index) => ({
          length: CARD_WIDTH + GAP,
          offset: 16 + (CARD_WIDTH + GAP) * index,
          index,
        })}
        renderItem={({ item, index }) => (
          <View style={styles.cell}>
            <ShopItemComponent
              item={item}
              eventShop={eventShop}
              nameShop={nameShop[index]}
              showImage={photoFlag === undefined || isTrue(photoFlag as Flag)}
              flagSettingNews={hasNews}
              type={type}
            />
          </View>
        )}
        ListFooterComponent={
          Number(data?.number_shops) > SHOWN ? (
            <IconButton
              accessibilityLabel={t('TopScreen.show_all')}
              onPress={showAll}
              style={styles.more}
            >
              <Icon name="angle-right" size={24} color={Colors.persimmon} />
            </IconButton>
          ) : null
        }
        contentContainerStyle={styles.cards}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  section: { gap: 8 },
  shape: { width: CARD_WIDTH, height: 330 },
  cards: { alignItems: 'center', paddingHorizontal: 16 },
  cell: { marginRight: GAP },
  more: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: 8,
    borderRadius: 26,
    backgroundColor: surface,
  },
});
