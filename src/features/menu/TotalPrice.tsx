import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ServerRecord } from '@/types/base';
import { accentText, font, hairline, surface } from '@/ui/look';
import { MainButton, Retry, Text } from '@/ui/UiKit';

interface Props {
  total: {
    /** Nothing while it is being asked for. */
    text: string | undefined;
    /** Stands there until the first answer. */
    first: string;
    hasFailed: boolean;
    reload: () => unknown;
  };
  onPress: () => unknown;
  eventParam?: ServerRecord;
}

/** What the choice costs, and the way on. */
export function TotalPrice({ total, onPress, eventParam }: Props) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const [last, setLast] = useState(total.first);
  if (total.text && total.text !== last) setLast(total.text);
  return (
    <View style={[styles.bar, { paddingBottom: 10 + bottom }]}>
      <View style={styles.sum}>
        <Text style={styles.label}>{t('MenuChoice.total')}</Text>
        {total.hasFailed ? (
          <Retry onPress={total.reload} />
        ) : (
          <Text style={[styles.price, !total.text && styles.old]}>{total.text || last}</Text>
        )}
      </View>
      <MainButton
        label={t('MenuChoice.next')}
        eventName={AnalyticsName.MenuShop.menu_next}
        eventParam={eventParam}
        onPress={onPress}
        style={styles.button}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingTop: 10,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hairline,
    backgroundColor: surface,
  },
  sum: { flex: 1 },
  label: { fontSize: font.note },
  price: { fontSize: font.title, fontWeight: 'bold', color: accentText },
  old: { opacity: 0.4 },
  button: { alignSelf: 'center', width: 140 },
});
