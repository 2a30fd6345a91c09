import { useAppSelector } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Constant } from '@/resources/constants';
import { Images } from '@/resources/images';
import { t } from '@/resources/translator';

import { useHomeShared } from '../top/HomeContext';
import { ShopNearSectionComponent } from './ShopNearSectionComponent';

const { TopScreen: events } = AnalyticsName.ShopDetailAction;
const { AVAILABLE, PAST, SUGGEST_SHOP } = Constant.ListType;

const near = {
  eventShop: events.NearByStoreTop,
  eventShopList: events.NearByStoreList,
  eventShopMap: events.NearByStoreMap,
  nameShop: ['f', 'g', 'h', 'i', 'j'],
};
const again = {
  eventShop: events.BookAgainTop,
  eventShopList: events.BookAgainList,
  eventShopMap: events.BookAgainMap,
  nameShop: ['a', 'b', 'c', 'd', 'e'],
};

/** The shop lists of the first generation's home. */
export function ShopSections() {
  const { hasLooked } = useHomeShared();
  const suggested = useAppSelector(({ stack }) => stack.dataHome.suggest_shops);
  const visited = useAppSelector(({ stack }) => stack.dataHome.part_shops);
  const available = useAppSelector(({ stack }) => stack.dataHome.available_shops);
  return (
    <>
      <ShopNearSectionComponent
        {...near}
        title={t('TopScreen.recommended_stores')}
        data={suggested}
        type={SUGGEST_SHOP}
        iconImage={Images.ICON_SUGGEST_SHOPS}
      />
      <ShopNearSectionComponent
        {...again}
        title={t('TopScreen.book_again')}
        data={visited}
        type={PAST}
        iconImage={Images.ICON_SHOP}
      />
      <ShopNearSectionComponent
        {...near}
        title={t('TopScreen.store_near_you')}
        data={available}
        type={AVAILABLE}
        iconImage={Images.ICON_NEAR_SHOP}
        needsPosition={hasLooked}
      />
    </>
  );
}
