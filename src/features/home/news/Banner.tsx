import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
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

const WIDTH = 1280;
const HEIGHT = 512;
/** Turns by itself, but not under a finger or right after it. */
const TURN = 5000;
const REST = 1000;
/** No more scroll events for so long: the list stands still. */
const SETTLED = 80;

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
  const { list, index, previous, next, scrollProps } = useEndlessPages(banners.length, width);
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
      <Arrow side="left" label="前のバナー" onPress={previous} height={(width * HEIGHT) / WIDTH} />
      <Arrow side="right" label="次のバナー" onPress={next} height={(width * HEIGHT) / WIDTH} />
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

/** Pages that come round again, also by themselves. */
function useEndlessPages(count: number, width: number) {
  const list = useRef<ScrollView>(null);
  const page = useRef(1);
  const [index, setIndex] = useState(0);
  const [isTouched, setTouched] = useState(false);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const focused = useIsFocused();

  const go = (to: number, animated = true) => {
    page.current = to;
    setIndex((to - 1 + count) % count);
    list.current?.scrollTo({ x: to * width, animated });
  };
  const turn = useRef(go);
  useEffect(() => {
    turn.current = go;
  });

  useEffect(() => {
    turn.current(page.current, false);
  }, [width]);

  useEffect(() => {
    if (isTouched || !focused) return;
    let timer = setTimeout(function step() {
      timer = setTimeout(() => {
        turn.current(page.current + 1);
        step();
      }, TURN);
    }, REST);
    return () => clearTimeout(timer);
  }, [focused, isTouched]);
  useEffect(() => () => clearTimeout(settling.current), []);

  const settle = (x: number) => {
    const at = Math.round(x / width);
    // From a copy to the banner itself, which looks the same.
    if (at === 0) go(count, false);
    else if (at === count + 1) go(1, false);
    else {
      page.current = at;
      setIndex(at - 1);
    }
  };

  return {
    list,
    index,
    previous: () => index > 0 && go(page.current - 1),
    next: () => go(page.current + 1),
    scrollProps: {
      onLayout: () => turn.current(page.current, false),
      onTouchStart: () => setTouched(true),
      onTouchEnd: () => setTouched(false),
      onTouchCancel: () => setTouched(false),
      onScroll: ({ nativeEvent }: { nativeEvent: { contentOffset: { x: number } } }) => {
        const { x } = nativeEvent.contentOffset;
        clearTimeout(settling.current);
        settling.current = setTimeout(() => settle(x), SETTLED);
      },
    },
  };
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
