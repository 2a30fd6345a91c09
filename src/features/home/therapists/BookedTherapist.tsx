import { FlatList, Image, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { isFavourite } from '@/data/util/favouriteTherapists';
import { withOverlay } from '@/data/util/overlay';
import { toggleFavourite } from '@/features/therapist/favourite';
import { TherapistPhoto } from '@/features/therapist/TherapistPhoto';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { TherapistItem } from '@/types/therapist';
import { accentText, fingerHigh, font, quietText, surface } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { HeaderComponent } from '../sections/HeaderComponent';

const WIDTH = 110;
const GAP = 20;

/** Who has treated the customer before. */
export function BookedTherapist() {
  const styles = useStyles(sheet);
  const therapists = useAppSelector(({ stack }) => stack.dataTPHistory);
  if (therapists.length === 0) return null;
  return (
    <View style={styles.section}>
      <HeaderComponent title={t('FavouriteTherapists.treated')} image={Images.ICON_LIKE} />
      <FlatList
        horizontal
        data={therapists}
        keyExtractor={({ therapist_id, mst_shop_id }, index) =>
          `${therapist_id} ${mst_shop_id} ${index}`
        }
        showsHorizontalScrollIndicator={false}
        initialNumToRender={4}
        windowSize={3}
        renderItem={({ item }) => <Treated therapist={item} />}
        contentContainerStyle={styles.row}
      />
    </View>
  );
}

function Treated({ therapist }: { therapist: TherapistItem }) {
  const styles = useStyles(sheet);
  const { therapist_name: name, shop_name, shop_no, mst_shop_id } = therapist;
  const isLiked = isFavourite(therapist.is_favorite);
  const look = isLiked ? styles.liked : styles.notLiked;
  return (
    <View style={styles.entry}>
      <TherapistPhoto
        therapist={therapist}
        shopId={mst_shop_id}
        shopNo={shop_no}
        size={80}
        eventName={AnalyticsName.Favorite.topHistoryTPCard}
      />
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <Text numberOfLines={2} style={styles.shop}>
        {shop_name}
      </Text>
      <Touchable
        accessibilityLabel={`${t('Therapist.favourite')} ${name}`}
        accessibilityState={{ selected: isLiked }}
        onPress={() => withOverlay(() => toggleFavourite(therapist, mst_shop_id))}
        style={styles.press}
      >
        <View style={[styles.pill, { borderColor: look.color }]}>
          <Image
            source={isLiked ? Images.ICON_HEART : Images.ICON_HEART_OUTLINE}
            resizeMode="contain"
            tintColor={look.color}
            style={styles.heart}
          />
          <Text style={[styles.label, look]}>{t('Therapist.favourite')}</Text>
        </View>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  section: { gap: 8 },
  row: { gap: GAP, paddingHorizontal: 16 },
  entry: { width: WIDTH, alignItems: 'center', gap: 4 },
  name: { marginTop: 4, fontSize: textSize(15), fontWeight: 'bold' },
  shop: { flexGrow: 1, textAlign: 'center', fontSize: font.note, color: quietText },
  press: { ...fingerHigh(34), alignSelf: 'stretch' },
  pill: {
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    borderWidth: 1,
    borderRadius: 15,
    backgroundColor: surface,
  },
  heart: { width: 15, height: 15 },
  label: { fontSize: textSize(12) },
  liked: { color: accentText },
  notLiked: { color: createDynamicValue(Colors.davyGrey, Colors.txtSilver) },
});
