import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import { card, font, quietText } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

interface Props {
  shopName: string | undefined;
  /** Beside the name. */
  mark?: string;
  /** What has become of it, under a green check. */
  state: string;
  beside?: ReactNode;
  persons: Numeric | undefined;
  start: string;
  minutes: Numeric | undefined;
  nomination: string | undefined;
  onPress: () => void;
  children?: ReactNode;
}

/** A card of the older history. All of it opens the details. */
export function Entry({ shopName, mark, state, beside, persons, start, minutes, ...rest }: Props) {
  const styles = useStyles(sheet);
  return (
    <Touchable isGround onPress={rest.onPress} style={styles.card}>
      <Touchable onPress={rest.onPress} accessibilityLabel={shopName} style={styles.row}>
        <Text style={styles.name}>{shopName}</Text>
        {!!mark && <Text style={styles.mark}>{mark}</Text>}
      </Touchable>
      <View style={styles.row}>
        <Icon name="check" size={18} weight={3} color={Colors.pigmentGreen} />
        <Text style={styles.state}>{state}</Text>
        {beside}
      </View>
      <View style={styles.facts}>
        <View style={styles.fact}>
          <Icon name="person" size={15} color={styles.icon.color} />
          <Text style={styles.text}>{persons}</Text>
        </View>
        {!!start && (
          <View style={styles.fact}>
            <Icon name="calendar" size={15} color={styles.icon.color} />
            <Text style={styles.text}>{start}</Text>
          </View>
        )}
        <Text style={styles.text}>
          {t('HistoryCard.minutes', { minutes })} {rest.nomination}
        </Text>
      </View>
      {rest.children}
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  card: {
    ...card,
    width: '90%',
    alignSelf: 'center',
    marginHorizontal: 0,
    gap: 10,
    padding: 14,
    boxShadow: '0 1px 4px rgba(0,0,0,0.15)',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontSize: textSize(20), fontWeight: 'bold' },
  mark: { fontSize: font.small, fontWeight: 'bold', color: Colors.crimson },
  state: { flex: 1, fontSize: font.small },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10, rowGap: 4 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  icon: { color: quietText },
  text: { fontSize: font.small },
});
