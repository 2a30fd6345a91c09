import { StyleSheet, View } from 'react-native';

import { Images } from '@/resources/images';
import { t } from '@/resources/translator';

import { HeaderComponent } from '../sections/HeaderComponent';
import { Shape } from '../sections/Shape';
import { ItemShop } from './ItemShop';
import { badgesOf } from './recommend.rules';
import { useProposals } from './useProposals';

/** Up to two shops with a free time for the search as it stands. */
export function ShopByLocation({ isWaiting = false }: { isWaiting?: boolean }) {
  const { proposals: known, search, isCurrent, isExpected: isFirst } = useProposals();
  const isExpected = isFirst || (isWaiting && known.length > 0);
  const proposals = isExpected ? [] : known;
  if (!isExpected && !proposals.length) return null;
  return (
    <View>
      <HeaderComponent title={t('Proposals.title')} image={Images.ICON_RED_STAR} />
      <View style={styles.cards}>
        {isExpected && <Shape style={styles.shape} />}
        {isExpected && <Shape style={styles.shape} />}
        {proposals.map((shop, index) => (
          <ItemShop
            key={shop.tracking_value}
            data={shop}
            index={index}
            search={search!}
            disabled={!isCurrent}
            {...badgesOf(shop, proposals)}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  shape: { height: 158 },
  cards: { gap: 18, paddingTop: 10 },
});
