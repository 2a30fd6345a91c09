import { FlashList } from '@shopify/flash-list';
import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { TherapistCardData } from '@/types/therapist';
import { font, page, radius } from '@/ui/look';
import { LoadState, Retry, Text, Touchable } from '@/ui/UiKit';

import { ItemReview } from './ItemReview';
import { Score } from './Score';
import { useReviews } from './useReviews';

interface Props {
  dataCard: TherapistCardData;
  /** False goes back to the card. */
  showAllReviews: (isShown: boolean) => void;
}

/** What customers say of a therapist, in place of the card. */
export function Reviews({ dataCard, showAllReviews }: Props) {
  const styles = useStyles(sheet);
  const { counts, reviews, status, reload, loadMore, hasFailed } = useReviews(
    dataCard.therapist_id,
  );
  return (
    <View style={styles.layer}>
      <View style={styles.panel}>
        <Score dataCard={dataCard} counts={counts} />
        {status === 'ready' ? (
          <FlashList
            data={reviews}
            keyExtractor={({ id }, index) => String(id ?? index)}
            renderItem={({ item }) => <ItemReview data={item} />}
            onEndReached={loadMore}
            onEndReachedThreshold={0.3}
            showsVerticalScrollIndicator={false}
            ListFooterComponent={
              hasFailed ? <Retry onPress={loadMore} style={styles.retry} /> : null
            }
          />
        ) : (
          <LoadState status={status} onRetry={reload} />
        )}
      </View>
      <Touchable onPress={() => showAllReviews(false)} style={styles.back}>
        <View style={styles.round}>
          <Image source={Images.IC_BACK} resizeMode="contain" style={styles.icon} />
        </View>
        <Text style={styles.backText}>{t('MyPage.back')}</Text>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  layer: {
    flex: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    backgroundColor: '#12121280',
  },
  panel: {
    width: widthPercentageToDP(90),
    height: '75%',
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: page,
  },
  retry: { alignItems: 'center', paddingVertical: 12 },
  back: { alignItems: 'center', gap: 4 },
  round: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: Colors.white,
  },
  icon: { width: 24, height: 24 },
  backText: { fontSize: font.small, fontWeight: 'bold', color: Colors.white },
});
