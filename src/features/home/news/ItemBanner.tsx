import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { getBanner } from '@/data/api/content';
import { useAppSelector } from '@/data/store/hooks';
import { responseSuccess } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { Constant } from '@/resources/constants';
import { Images } from '@/resources/images';
import type { BannerItem } from '@/types/content';
import { HeaderComponent } from '../sections/HeaderComponent';
import { Banner } from './Banner';

const { APP, CAMPAIGN_LIMIT, CAMPAIGN_OFFSET } = Constant.BANNER_TYPE;

/** What is new, for the place that is searched. */
export function ItemBanner() {
  const latitude = useAppSelector(({ stack }) => stack.paramsLoadHome.latitude);
  const longitude = useAppSelector(({ stack }) => stack.paramsLoadHome.longitude);
  const [banners, setBanners] = useState<BannerItem[]>();
  const begin = useNewest();

  useEffect(() => {
    const isNewest = begin();
    const show = (list: unknown) =>
      isNewest() && setBanners(Array.isArray(list) ? (list as BannerItem[]) : []);
    getBanner(APP, CAMPAIGN_LIMIT, CAMPAIGN_OFFSET, latitude, longitude).then(
      (answer) => show(responseSuccess(answer) && answer.data),
      () => show([]),
    );
  }, [begin, latitude, longitude]);

  return (
    <View>
      <HeaderComponent title="新着情報" image={Images.ICON_SPEAKER} hideShowAll={false} />
      <Banner dataBanner={banners} />
    </View>
  );
}
