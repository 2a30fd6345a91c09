import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { openBannerLink } from '@/features/links/linkRouter';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Constant } from '@/resources/constants';
import { Environment } from '@/resources/environment';
import { scale } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { BannerItem } from '@/types/content';
import { EndlessPages, PageArrow, PageDots } from '@/ui/EndlessPages';
import { radius } from '@/ui/look';
import { ImageView, Touchable } from '@/ui/UiKit';
import { useEndlessPages } from '@/ui/useEndlessPages';

const WIDTH = 1280;
const HEIGHT = 512;

function open({ url, news_id }: BannerItem) {
  if (url) openBannerLink(url);
  else if (news_id) NavigationHelper.navigate('NotifiNewScreen', { new_id: news_id });
}

/** The banners in an endless row. Each load of the home draws the section around them anew. */
export const Banner = memo(function Banner({ dataBanner: banners }: { dataBanner?: BannerItem[] }) {
  return banners?.length ? <Carousel banners={banners} /> : null;
});

function Carousel({ banners }: { banners: BannerItem[] }) {
  const { width } = useWindowDimensions();
  const height = (width * HEIGHT) / WIDTH;
  const pages = useEndlessPages(banners.length, width);
  const { index, show } = pages;
  const arrow = { inset: 8, height };
  return (
    <View>
      <EndlessPages
        items={banners}
        pages={pages}
        width={width}
        height={height}
        renderPage={(banner) => <BannerPicture banner={banner} width={0.9 * width} />}
      />
      <PageArrow
        {...arrow}
        side="left"
        label={t('TopScreen.previousBanner')}
        onPress={() => index > 0 && show(index - 1)}
      />
      <PageArrow
        {...arrow}
        side="right"
        label={t('TopScreen.nextBanner')}
        onPress={() => show(index + 1)}
      />
      <PageDots count={banners.length} index={index} style={styles.dots} />
    </View>
  );
}

function BannerPicture({ banner, width }: { banner: BannerItem; width: number }) {
  const ratio = (Number(banner.image_height) || HEIGHT) / (Number(banner.image_width) || WIDTH);
  return (
    <Touchable
      activeOpacity={1}
      accessibilityLabel={banner.title1 || t('TopScreen.banner')}
      eventName={AnalyticsName.ReserveTab.top_banner}
      onPress={() => open(banner)}
    >
      <ImageView
        source={{ uri: Environment.API_IMAGE_HOST + Constant.PATH_IMAGE.BANNER + banner.image_pc }}
        style={{ width, height: width * ratio, borderRadius: radius.card }}
      />
    </Touchable>
  );
}

const styles = StyleSheet.create({ dots: { marginTop: scale(15) } });
