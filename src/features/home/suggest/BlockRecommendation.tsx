import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopSuggestion } from '@/types/shop';
import { card, font } from '@/ui/look';
import { Icon, Text } from '@/ui/UiKit';

import { BlockTimeSuggestComponent } from './BlockTimeSuggestComponent';
import { isShownIn, type SuggestPlace } from './suggestion.rules';

interface Props {
  data: readonly ShopSuggestion[];
  goTo: SuggestPlace;
}

/** Times that go by what the customer has booked before. */
export function BlockRecommendation({ data, goTo }: Props) {
  const styles = useStyles(sheet);
  const shown = data.filter((suggestion) => isShownIn(goTo, suggestion));
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Icon name="calendar" size={20} color={Colors.persimmon} />
        <Text style={styles.title}>{t('BlockRecommend.suggestShop')}</Text>
      </View>
      {shown.map((suggestion, index) => (
        <BlockTimeSuggestComponent
          key={suggestion.id}
          dataShop={suggestion}
          border={index < shown.length - 1}
          goTo={goTo}
        />
      ))}
    </View>
  );
}

const sheet = createDynamicStyle({
  card: { ...card, gap: 12, padding: 14 },
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { fontSize: font.body, fontWeight: 'bold' },
});
