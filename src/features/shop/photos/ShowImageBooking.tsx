import { Image } from 'expo-image';
import { ScrollView, StyleSheet, View } from 'react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import type { ShopImage } from '@/types/shop';
import { PhotoViewer } from '@/ui/PhotoViewer';
import { Text, Touchable } from '@/ui/UiKit';

import { unevenRows } from './photos.rules';
import { usePhotoViewer } from './usePhotoViewer';

/** The photos of a shop beside a booking. No screen leads here. */
export function ShowImageBooking({ route }: ScreenProps<{ dataDetailImage: ShopImage[] }>) {
  const photos = route.params?.dataDetailImage ?? [];
  const viewer = usePhotoViewer(photos);

  return (
    <View style={styles.screen}>
      <Touchable onPress={() => NavigationHelper.goBack()} style={styles.back}>
        <Text style={styles.backText}>{t('ChoosePerson.return')}</Text>
      </Touchable>
      <View style={styles.bar}>
        <Text style={styles.all}>All</Text>
      </View>
      <ScrollView>
        {unevenRows(photos).map((row, index) => (
          <View key={index} style={styles.row}>
            {row.map(({ photo, weight }, place) =>
              photo ? (
                <Touchable
                  key={place}
                  accessibilityLabel={t('ShopPhotos.photo', { value: photo.index + 1 })}
                  onPress={() => viewer.open(photo.index)}
                  style={[styles.cell, { flex: weight }]}
                >
                  <Image
                    accessibilityLabel=""
                    source={photo.uri}
                    contentFit="fill"
                    style={styles.photo}
                  />
                </Touchable>
              ) : (
                <View key={place} style={{ flex: weight }} />
              ),
            )}
          </View>
        ))}
      </ScrollView>
      <PhotoViewer {...viewer.props} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  back: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16 },
  backText: { color: Colors.lusty },
  bar: { flexDirection: 'row', paddingHorizontal: 16, paddingBottom: 8 },
  all: {
    paddingBottom: 4,
    borderBottomWidth: 2,
    borderBottomColor: Colors.torchRed,
    fontSize: textSize(15),
    color: Colors.torchRed,
  },
  row: { height: scale(240), flexDirection: 'row' },
  cell: { borderWidth: 1, borderColor: Colors.white },
  photo: { width: '100%', height: '100%' },
});
