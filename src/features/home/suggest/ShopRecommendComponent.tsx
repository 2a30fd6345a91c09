import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '@/data/store/hooks';
import { Images } from '@/resources/images';
import { t } from '@/resources/translator';

import { HeaderComponent } from '../sections/HeaderComponent';
import { BlockRecommendation } from './BlockRecommendation';

/** What the server suggests to this customer. */
export function ShopRecommendComponent() {
  const suggestions = useAppSelector(({ stack }) => stack.dataShopSuggest?.shopSuggest);
  if (!suggestions) return null;
  return (
    <View style={styles.section}>
      <HeaderComponent title={t('BlockRecommend.titleBlock')} image={Images.ICON_BLOCK_RECOMMEND} />
      <BlockRecommendation data={suggestions} goTo="TOP_SUGGEST" />
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: 10 } });
