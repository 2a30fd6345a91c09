import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import type { ChatBotQuestion } from '@/types/chat';
import { accentText, font, page, radius, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

interface Props {
  questions: readonly ChatBotQuestion[];
  onPress: (question: ChatBotQuestion) => void;
}

/** What the shop's bot can answer, one chip for each question. */
export function ChatBotQuesitionComponet({ questions, onPress }: Props) {
  const styles = useStyles(sheet);
  if (questions.length === 0) return null;
  return (
    <View style={styles.bar}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.row}
      >
        {questions.map((question) => (
          <Touchable
            key={String(question.id)}
            once
            onPress={() => onPress(question)}
            style={styles.target}
          >
            <View style={styles.chip}>
              <Text style={styles.title}>{question.title}</Text>
            </View>
          </Touchable>
        ))}
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: { backgroundColor: page, paddingTop: 4 },
  row: { gap: 8, paddingHorizontal: 12 },
  target: { minHeight: TARGET, justifyContent: 'center' },
  chip: {
    minHeight: 34,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: accentText,
    borderRadius: radius.pill,
  },
  title: { fontSize: font.small, fontWeight: 'bold', color: accentText },
});
