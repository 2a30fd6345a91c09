import { Image, useWindowDimensions, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopImage } from '@/types/shop';
import { EndlessPages, PageArrow, PageDots } from '@/ui/EndlessPages';
import { radius } from '@/ui/look';
import { PhotoViewer } from '@/ui/PhotoViewer';
import { ImageView, Touchable } from '@/ui/UiKit';
import { useEndlessPages } from '@/ui/useEndlessPages';

import { photoAddress } from '../photos/photos.rules';
import { usePhotoViewer } from '../photos/usePhotoViewer';

const SIDE = 16;
const RATIO = 270 / 340;

const withoutCounter = () => '';

/** The shop's photos in an endless row; a tap shows them over the whole screen. */
export function PhotoCarousel({ photos }: { photos: ShopImage[] }) {
  const styles = useStyles(sheet);
  const { width } = useWindowDimensions();
  const pages = useEndlessPages(photos.length, width);
  const { index, show } = pages;
  const viewer = usePhotoViewer(photos);

  const photoWidth = Math.min(scale(340), width - 2 * SIDE);
  const size = { width: photoWidth, height: photoWidth * RATIO };
  const arrow = { inset: (width - photoWidth) / 2 + 6, height: size.height };

  return (
    <View style={styles.carousel}>
      <View>
        {photos.length === 0 && (
          <View style={[styles.empty, size]}>
            <Image
              source={Images.IC_SHOP_221}
              resizeMode="contain"
              tintColor={Colors.nobelGrey}
              style={styles.emptyIcon}
            />
          </View>
        )}
        <EndlessPages
          items={photos}
          pages={pages}
          width={width}
          height={size.height}
          renderPage={(photo, place) => (
            <Touchable
              activeOpacity={1}
              accessibilityLabel={photo.caption || t('ShopPhotos.photo', { value: place + 1 })}
              onPress={() => viewer.open(place)}
            >
              <ImageView source={{ uri: photoAddress(photo) }} style={[styles.photo, size]} />
            </Touchable>
          )}
        />
        <PageArrow
          {...arrow}
          side="left"
          label={t('ShopPhotos.previous')}
          onPress={() => index > 0 && show(index - 1)}
        />
        <PageArrow
          {...arrow}
          side="right"
          label={t('ShopPhotos.next')}
          onPress={() => index < photos.length - 1 && show(index + 1)}
        />
      </View>
      <PageDots count={photos.length} index={index} style={styles.dots} />
      <PhotoViewer {...viewer.props} counter={withoutCounter} />
    </View>
  );
}

const sheet = createDynamicStyle({
  carousel: { paddingTop: 12 },
  photo: {
    borderRadius: radius.card,
    backgroundColor: createDynamicValue(Colors.whisper, Colors.bgGreyWhiteDarkMode),
  },
  empty: {
    position: 'absolute',
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    backgroundColor: createDynamicValue(Colors.whisper, Colors.bgGreyWhiteDarkMode),
  },
  emptyIcon: { width: 56, height: 56 },
  dots: { marginTop: 10 },
});
