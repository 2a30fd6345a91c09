import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getBanner } from '@/data/api/content';
import { useAppSelector } from '@/data/store/hooks';
import { responseSuccess } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { Constant } from '@/resources/constants';
import { Images } from '@/resources/images';
import { scale, widthPercentageToDP } from '@/resources/metrics';
import type { BannerItem } from '@/types/content';

import { HeaderComponent } from '../sections/HeaderComponent';
import { Shape } from '../sections/Shape';
import { Banner } from './Banner';

const { APP, CAMPAIGN_LIMIT, CAMPAIGN_OFFSET } = Constant.BANNER_TYPE;

/** What is new, for the place that is searched. */
export function ItemBanner() {
  const latitude = useAppSelector(({ stack }) => stack.paramsLoadHome.latitude);
  const longitude = useAppSelector(({ stack }) => stack.paramsLoadHome.longitude);
  const isConnect = useAppSelector(({ stack }) => stack.paramsLoadHome.isConnect);
  const [banners, setBanners] = useState<BannerItem[]>();
  const begin = useNewest();

  useEffect(() => {
    if (!isConnect) return;
    const isNewest = begin();
    const show = (list: unknown) =>
      isNewest() && setBanners(Array.isArray(list) ? (list as BannerItem[]) : []);
    getBanner(APP, CAMPAIGN_LIMIT, CAMPAIGN_OFFSET, latitude, longitude).then(
      (answer) => show(responseSuccess(answer) && answer.data),
      () => show([]),
    );
  }, [begin, isConnect, latitude, longitude]);

  return (
    <View>
      <HeaderComponent title="新着情報" image={Images.ICON_SPEAKER} hideShowAll={false} />
      {!banners && <Shape style={styles.shape} />}
      <Banner dataBanner={banners} />
    </View>
  );
}

const styles = StyleSheet.create({
  // As high as the banners with their dots.
  shape: {
    height: widthPercentageToDP(36),
    marginVertical: widthPercentageToDP(2),
    marginBottom: widthPercentageToDP(2) + scale(22),
  },
});
