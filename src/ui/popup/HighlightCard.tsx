import { StyleSheet } from 'react-native';

import type { HighlightPopup } from '@/data/ports';
import { useTheme } from '@/data/store/hooks';
import { errorText } from '@/data/util/response';
import { textSize } from '@/resources/metrics';

import { HighlightText } from '../HighlightText';
import { popupColors } from './colors';
import { COLUMN } from './parts';
import { SimpleCard } from './SimpleCard';

export function HighlightCard({
  message,
  searchWords,
  highlightStyle = styles.marked,
  stylesDescription,
  ...card
}: HighlightPopup) {
  const colors = popupColors(useTheme());
  return (
    <SimpleCard {...card}>
      <HighlightText
        searchWords={searchWords}
        highlightStyle={highlightStyle}
        style={[styles.highlighted, { color: colors.faint }, stylesDescription]}
      >
        {errorText(message)}
      </HighlightText>
    </SimpleCard>
  );
}

const styles = StyleSheet.create({
  highlighted: {
    width: COLUMN,
    marginTop: 15,
    marginBottom: 25,
    textAlign: 'center',
    fontSize: textSize(13),
    lineHeight: textSize(19.5),
  },
  marked: { fontWeight: '500' },
});
