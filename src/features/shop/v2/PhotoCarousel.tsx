import { useState } from 'react';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopImage } from '@/types/shop';
import { Icon } from '@/ui/Icon';
import { ImageView } from '@/ui/ImageView';
import { PhotoViewer } from '@/ui/PhotoViewer';
import { Touchable } from '@/ui/Touchable';
import { useEndlessPages } from '@/ui/useEndlessPages';

import { photoAddress, viewerPhotos } from '../photos/photos.rules';

const SIDE = 16;
const RATIO = 270 / 340;

const withoutCounter = () => '';

/** The shop's photos in an endless row; a tap shows them over the whole screen. */
export function PhotoCarousel({ photos }: { photos: ShopImage[] }) {
  const styles = useStyles(sheet);
  const { width } = useWindowDimensions();
  const { list, index, show, scrollProps } = useEndlessPages(photos.length, width);
  const [isOpen, setOpen] = useState(false);
  const [chosen, setChosen] = useState(0);

  const photoWidth = Math.min(scale(340), width - 2 * SIDE);
  const size = { width: photoWidth, height: photoWidth * RATIO };
  const pages = photos.length ? [photos[photos.length - 1], ...photos, photos[0]] : [];
  const arrow = { inset: (width - photoWidth) / 2 + 6, top: size.height / 2 };
  const open = () => {
    setChosen(index);
    setOpen(true);
  };

  return (
    <View style={styles.carousel}>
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
      <ScrollView
        ref={list}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        {...scrollProps}
        style={{ height: size.height }}
      >
        {pages.map((photo, page) => (
          <View
            key={page}
            aria-hidden={page !== index + 1}
            style={[styles.page, { width, height: size.height }]}
          >
            <Touchable
              activeOpacity={1}
              accessibilityLabel={photo.caption || t('ShopPhotos.photo', { value: page })}
              onPress={open}
            >
              <ImageView source={{ uri: photoAddress(photo) }} style={[styles.photo, size]} />
            </Touchable>
          </View>
        ))}
      </ScrollView>
      <Arrow
        side="left"
        label={t('ShopPhotos.previous')}
        {...arrow}
        onPress={() => index > 0 && show(index - 1)}
      />
      <Arrow
        side="right"
        label={t('ShopPhotos.next')}
        {...arrow}
        onPress={() => index < photos.length - 1 && show(index + 1)}
      />
      <View style={styles.dots}>
        {photos.map((_, place) => (
          <View key={place} style={[styles.dot, place === index && styles.current]} />
        ))}
      </View>
      <PhotoViewer
        photos={viewerPhotos(photos)}
        visible={isOpen}
        index={chosen}
        onClose={() => setOpen(false)}
        counter={withoutCounter}
      />
    </View>
  );
}

interface ArrowProps {
  side: 'left' | 'right';
  label: string;
  /** From the side of the window, so that it lies on the photo. */
  inset: number;
  top: number;
  onPress: () => void;
}

function Arrow({ side, label, inset, top, onPress }: ArrowProps) {
  return (
    <Touchable
      accessibilityLabel={label}
      onPress={onPress}
      hitSlop={6}
      style={[round.button, { [side]: inset, top: top - 16 }]}
    >
      <Icon name={`angle-${side}`} size={18} color={Colors.textBlack} />
    </Touchable>
  );
}

const round = StyleSheet.create({
  button: {
    position: 'absolute',
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: 'rgba(255,255,255,0.85)',
  },
});

const sheet = createDynamicStyle({
  carousel: { paddingTop: 12 },
  page: { alignItems: 'center' },
  photo: {
    borderRadius: 14,
    backgroundColor: createDynamicValue(Colors.whisper, Colors.bgGreyWhiteDarkMode),
  },
  empty: {
    position: 'absolute',
    top: 12,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: createDynamicValue(Colors.whisper, Colors.bgGreyWhiteDarkMode),
  },
  emptyIcon: { width: 56, height: 56 },
  dots: {
    minHeight: 6,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 6,
    marginTop: 10,
  },
  dot: {
    width: 14,
    height: 6,
    borderRadius: 3,
    backgroundColor: createDynamicValue(Colors.greyBorder, Colors.davyGrey),
  },
  current: { backgroundColor: createDynamicValue(Colors.davyGrey, Colors.greyBorder) },
});
