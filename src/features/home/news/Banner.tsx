import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { handleOpenSchemesVelmora } from '@/features/links/linkRouter';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Constant } from '@/resources/constants';
import { Environment } from '@/resources/environment';
import { scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import type { BannerItem } from '@/types/content';
import { Icon } from '@/ui/Icon';
import { ImageView } from '@/ui/ImageView';
import { Touchable } from '@/ui/Touchable';
import { useEndlessPages } from '@/ui/useEndlessPages';

const WIDTH = 1280;
const HEIGHT = 512;

const isWebPage = (url: string) => /^https?:\/\//.test(url) && !url.includes('launch_app');

function open({ url, news_id }: BannerItem) {
  if (url) {
    if (isWebPage(url)) NavigationHelper.navigate('WebViewScreen', { uri: url });
    else void handleOpenSchemesVelmora(url);
  } else if (news_id) {
    NavigationHelper.navigate('NotifiNewScreen', { new_id: news_id });
  }
}

/** The banners in an endless row. */
export function Banner({ dataBanner: banners }: { dataBanner?: BannerItem[] }) {
  return banners?.length ? <Carousel banners={banners} /> : null;
}

function Carousel({ banners }: { banners: BannerItem[] }) {
  const styles = useStyles(sheet);
  const { width } = useWindowDimensions();
  const { list, index, show, scrollProps } = useEndlessPages(banners.length, width);
  // A copy stands beyond each end, so that the row goes on there.
  const pages = [banners[banners.length - 1], ...banners, banners[0]];

  return (
    <View>
      <ScrollView
        ref={list}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        {...scrollProps}
        style={{ height: (width * HEIGHT) / WIDTH }}
      >
        {pages.map((banner, page) => (
          <View
            key={page}
            aria-hidden={page !== index + 1}
            style={[styles.page, { width, height: (width * HEIGHT) / WIDTH }]}
          >
            <BannerPicture banner={banner} width={0.9 * width} />
          </View>
        ))}
      </ScrollView>
      <Arrow
        side="left"
        label="前のバナー"
        onPress={() => index > 0 && show(index - 1)}
        height={(width * HEIGHT) / WIDTH}
      />
      <Arrow
        side="right"
        label="次のバナー"
        onPress={() => show(index + 1)}
        height={(width * HEIGHT) / WIDTH}
      />
      <View style={styles.dots}>
        {banners.map((_, place) => (
          <View key={place} style={[styles.dot, place === index && styles.current]} />
        ))}
      </View>
    </View>
  );
}

function BannerPicture({ banner, width }: { banner: BannerItem; width: number }) {
  const ratio = (Number(banner.image_height) || HEIGHT) / (Number(banner.image_width) || WIDTH);
  return (
    <Touchable
      activeOpacity={1}
      accessibilityLabel={banner.title1 || 'お知らせのバナー'}
      eventName={AnalyticsName.ReserveTab.top_banner}
      onPress={() => open(banner)}
    >
      <ImageView
        source={{ uri: Environment.API_IMAGE_HOST + Constant.PATH_IMAGE.BANNER + banner.image_pc }}
        style={{ width, height: width * ratio, borderRadius: 14 }}
      />
    </Touchable>
  );
}

interface ArrowProps {
  side: 'left' | 'right';
  label: string;
  height: number;
  onPress: () => void;
}

function Arrow({ side, label, height, onPress }: ArrowProps) {
  return (
    <Touchable
      accessibilityLabel={label}
      onPress={onPress}
      hitSlop={7}
      style={[arrow.button, { [side]: 8, top: height / 2 - 15 }]}
    >
      <Icon name={`angle-${side}`} size={18} color={Colors.textBlack} />
    </Touchable>
  );
}

const arrow = StyleSheet.create({
  button: {
    position: 'absolute',
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: 'rgba(255,255,255,0.85)',
  },
});

const sheet = createDynamicStyle({
  page: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  dots: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: scale(7),
    marginTop: scale(15),
  },
  dot: {
    width: scale(15),
    height: scale(7),
    borderRadius: scale(3.5),
    backgroundColor: createDynamicValue(Colors.greyBorder, Colors.davyGrey),
  },
  current: { backgroundColor: createDynamicValue(Colors.davyGrey, Colors.greyBorder) },
});
