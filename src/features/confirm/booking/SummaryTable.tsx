import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, card, font, hairline, quietText } from '@/ui/look';
import { Retry, Text } from '@/ui/UiKit';

export interface SummaryRow {
  label: string;
  /** A text, or components of the caller's own. */
  value: ReactNode;
  /** What one looks for first. */
  isMain?: boolean;
  /** Below a text. */
  note?: string;
  /** Its place is kept while it is read. */
  isAwaited?: boolean;
  /** Given when the value could not be read. */
  onRetry?: () => unknown;
}

/** What is about to be booked, or to become of a reservation. */
export function SummaryTable({ rows }: { rows: readonly SummaryRow[] }) {
  const styles = useStyles(sheet);
  return (
    <View>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('ConfirmBooking.confirm_information')}
      </Text>
      <View style={styles.table}>
        {rows.map(({ label, value, isMain, note, isAwaited, onRetry }, index) => (
          <View key={label} style={[styles.row, index > 0 && styles.line]}>
            <Text style={styles.label}>{label}</Text>
            {onRetry ? (
              <Retry onPress={onRetry} style={styles.failed} />
            ) : isAwaited ? (
              <View style={[styles.awaited, isMain && styles.awaitedMain]} />
            ) : (
              <View style={styles.value}>
                {typeof value === 'object' ? (
                  value
                ) : (
                  <Text style={[styles.text, isMain && styles.main]}>{value}</Text>
                )}
                {!!note && <Text style={styles.note}>{note}</Text>}
              </View>
            )}
          </View>
        ))}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  heading: {
    marginTop: 20,
    marginBottom: 12,
    marginHorizontal: 16,
    fontSize: textSize(20),
    fontWeight: 'bold',
  },
  table: { ...card, paddingHorizontal: 16, paddingVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 11 },
  line: { borderTopWidth: 1, borderTopColor: hairline },
  label: {
    width: '40%',
    paddingRight: 8,
    fontSize: textSize(13),
    lineHeight: textSize(22),
    color: quietText,
  },
  failed: { width: '60%' },
  value: { width: '60%' },
  text: { fontSize: textSize(15), lineHeight: textSize(22), fontWeight: 'bold' },
  note: { fontSize: font.note, lineHeight: textSize(18), color: quietText },
  awaited: {
    width: 96,
    height: textSize(14),
    marginVertical: textSize(4),
    borderRadius: 4,
    backgroundColor: hairline,
  },
  awaitedMain: { marginVertical: textSize(5.5) },
  main: { fontSize: textSize(17), lineHeight: textSize(25), color: accentText },
});
