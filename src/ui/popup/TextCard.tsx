import { ScrollView, StyleSheet } from 'react-native';

import type { TextPopup } from '@/data/ports';
import { useTheme } from '@/data/store/hooks';
import { errorText } from '@/data/util/response';
import { heightPercentageToDP, scale, textSize } from '@/resources/metrics';

import { Text } from '../Text';
import { popupColors } from './colors';
import { COLUMN } from './parts';
import { SimpleCard } from './SimpleCard';

/** Short messages stand in the middle, except those that name a therapist. */
const isCentredMessage = (title: string | undefined, text: string) =>
  title !== '指名予約' && text.length <= 15;

export function TextCard({ message, messageInBox = false, ...card }: TextPopup) {
  const colors = popupColors(useTheme());
  const text = errorText(message);
  return (
    <SimpleCard {...card}>
      <ScrollView style={[styles.message, messageInBox && { backgroundColor: colors.box }]}>
        <Text
          style={[
            styles.text,
            {
              color: colors.message,
              textAlign: isCentredMessage(card.title, text) ? 'center' : 'left',
            },
            messageInBox && styles.boxed,
          ]}
        >
          {text}
        </Text>
      </ScrollView>
    </SimpleCard>
  );
}

const styles = StyleSheet.create({
  message: {
    width: COLUMN,
    // A long text of the server's scrolls; the buttons stay on the screen.
    maxHeight: heightPercentageToDP(45),
    flexGrow: 0,
    marginTop: scale(10),
    marginBottom: scale(22),
  },
  text: { fontSize: textSize(17), lineHeight: textSize(25) },
  boxed: { paddingVertical: scale(15), paddingHorizontal: scale(25) },
});
