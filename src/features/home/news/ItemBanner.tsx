import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getBanner } from '@/data/api/content';
import { useAppSelector } from '@/data/store/hooks';
import { twice } from '@/data/util/patience';
import { bodyOf } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { Constant } from '@/resources/constants';
import { Images } from '@/resources/images';
import { scale, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { BannerItem } from '@/types/content';

import { HeaderComponent } from '../sections/HeaderComponent';
import { Shape } from '../sections/Shape';
import { useHomeLoads } from '../top/useHomeLoads';
import { Banner } from './Banner';

const { APP, CAMPAIGN_LIMIT, CAMPAIGN_OFFSET } = Constant.BANNER_TYPE;

/** What is new for the place that is searched, read with each load of the home. */
export function ItemBanner() {
  const [banners, setBanners] = useState<BannerItem[] | null>();
  const begin = useNewest();

  const latitude = useAppSelector(({ stack }) => stack.paramsLoadHome.latitude);
  const longitude = useAppSelector(({ stack }) => stack.paramsLoadHome.longitude);
  const loads = useHomeLoads();

  useEffect(() => {
    if (loads === 0) return;
    const isNewest = begin();
    const ask = () => getBanner(APP, CAMPAIGN_LIMIT, CAMPAIGN_OFFSET, latitude, longitude);
    void bodyOf(twice(ask)).then(
      (list) =>
        isNewest() && setBanners((before) => (Array.isArray(list) ? list : (before ?? null))),
    );
  }, [begin, latitude, loads, longitude]);

  // They could not be read, and a heading alone would say that there are none.
  if (banners === null) return null;
  return (
    <View>
      <HeaderComponent title={t('TopScreen.new_arrival')} image={Images.ICON_SPEAKER} />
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
