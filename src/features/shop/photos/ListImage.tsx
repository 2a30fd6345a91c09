import { Image } from 'expo-image';
import { FlatList, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import type { ShopImage } from '@/types/shop';
import { accentText, page } from '@/ui/look';
import { PhotoViewer } from '@/ui/PhotoViewer';
import { NavBar, Text, Touchable } from '@/ui/UiKit';

import { photoGroups } from './photos.rules';
import { usePhotoViewer } from './usePhotoViewer';

type GridPhoto = ReturnType<typeof photoGroups>[number][number];

/** The four rows of a group: which photos stand in them, and their parts of the width. */
const rows = [
  [{ place: 0, part: 1 }],
  [
    { place: 1, part: 4 },
    { place: 2, part: 6 },
  ],
  [{ place: 3, part: 1 }],
  [
    { place: 4, part: 6 },
    { place: 5, part: 4 },
  ],
];

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ListImage: { dataDetailImage: ShopImage[] };
  }
}

/** All photos of a shop. */
export function ListImage({ route }: ScreenProps<{ dataDetailImage: ShopImage[] }>) {
  const styles = useStyles(sheet);
  const photos = route.params?.dataDetailImage ?? [];
  const viewer = usePhotoViewer(photos);

  return (
    <View style={styles.screen}>
      <NavBar />
      <View style={styles.bar}>
        <Text style={styles.all}>{t('ShopPhotos.all')}</Text>
      </View>
      <FlatList
        data={photoGroups(photos)}
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item }) => <Group photos={item} onPress={viewer.open} />}
        // A group is as high as most screens.
        initialNumToRender={2}
        windowSize={3}
        contentContainerStyle={styles.groups}
      />
      <PhotoViewer {...viewer.props} />
    </View>
  );
}

interface GroupProps {
  photos: GridPhoto[];
  onPress: (index: number) => void;
}

function Group({ photos, onPress }: GroupProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.group}>
      {rows
        .filter(([first]) => photos[first.place])
        .map((row) => (
          <View key={row[0].place} style={styles.row}>
            {row.map(({ place, part }) => {
              const photo = photos[place];
              return photo ? (
                <Touchable
                  key={place}
                  accessibilityLabel={t('ShopPhotos.photo', { value: photo.index + 1 })}
                  onPress={() => onPress(photo.index)}
                  style={{ flex: part }}
                >
                  <Image
                    accessibilityLabel=""
                    source={photo.uri}
                    contentFit="cover"
                    style={styles.photo}
                  />
                </Touchable>
              ) : (
                <View key={place} style={{ flex: part }} />
              );
            })}
          </View>
        ))}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  bar: { flexDirection: 'row', paddingHorizontal: 16 },
  all: {
    paddingHorizontal: 6,
    paddingVertical: 8,
    borderBottomWidth: 2,
    borderBottomColor: Colors.persimmon,
    fontSize: textSize(15),
    fontWeight: 'bold',
    color: accentText,
  },
  groups: { gap: 3, paddingTop: 8, paddingBottom: 24 },
  group: { gap: 3 },
  row: { flexDirection: 'row', gap: 3 },
  photo: { width: '100%', height: 150 },
});
