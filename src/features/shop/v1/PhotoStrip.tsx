import type { Ref } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { Dimens, scale } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Shop } from '@/types/shop';
import { font, radius, TARGET } from '@/ui/look';
import { PhotoViewer } from '@/ui/PhotoViewer';
import { Icon, ImageView, Text, Touchable } from '@/ui/UiKit';

import { shownPhotos } from '../page/shopPage.rules';
import { photoAddress } from '../photos/photos.rules';
import { usePhotoViewer } from '../photos/usePhotoViewer';

interface Props {
  shop: Shop;
  ref: Ref<View>;
}

/** One photo at a time; the button on it leads to all of them. */
export function PhotoStrip({ shop, ref }: Props) {
  const photos = shownPhotos(shop);
  const viewer = usePhotoViewer(photos);
  return (
    <View ref={ref}>
      <FlatList
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        data={photos}
        keyExtractor={(_, index) => String(index)}
        initialNumToRender={1}
        getItemLayout={(_, index) => ({
          length: Dimens.screenWidth,
          offset: index * Dimens.screenWidth,
          index,
        })}
        renderItem={({ item, index }) => (
          <View>
            <Touchable
              accessibilityLabel={t('ShopPhotos.photo', { value: index + 1 })}
              onPress={() => viewer.open(index)}
            >
              <ImageView source={{ uri: photoAddress(item) }} style={styles.photo} />
            </Touchable>
            <Touchable
              accessibilityLabel={`${t('ShopPhotos.all')} ${index + 1} / ${photos.length}`}
              onPress={() => NavigationHelper.navigate('ListImage', { dataDetailImage: photos })}
              style={styles.all}
            >
              <View style={styles.count}>
                <Text style={styles.text}>{`${index + 1} / ${photos.length}`}</Text>
                <Icon name="angle-right" size={14} color={Colors.white} />
              </View>
            </Touchable>
          </View>
        )}
      />
      <PhotoViewer {...viewer.props} />
    </View>
  );
}

const styles = StyleSheet.create({
  photo: { width: Dimens.screenWidth, height: scale(200) },
  all: {
    position: 'absolute',
    right: 16,
    bottom: 14,
    minWidth: '20%',
    minHeight: TARGET,
    justifyContent: 'center',
  },
  count: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: radius.pill,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  text: { fontSize: font.small, color: Colors.white },
});
