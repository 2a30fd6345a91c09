import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { textSize } from '@/resources/metrics';
import type { Flag } from '@/types/base';
import { Text, Touchable } from '@/ui/UiKit';

import { takesText } from './answers.rules';
import { AnswerTextBox, type FocusHandlers } from './AnswerTextBox';
import { useOptionText } from './useOptionText';

export interface OptionProps extends FocusHandlers {
  text?: string;
  isInput?: Flag;
  /** What was typed before. */
  defaultValue?: string;
}

interface Props extends OptionProps {
  role: 'radio' | 'checkbox';
  isChosen: boolean;
  /** Options of this question can have a text box; else they answer with their label. */
  hasTexts: boolean;
  mark: ReactNode;
  onPress: (content?: string) => void;
  /** The customer has typed into the box. */
  onType: (content?: string) => void;
}

/** One option of a question, with its text box while it is chosen. */
export function OptionRow({
  role,
  text,
  isInput,
  defaultValue,
  isChosen,
  hasTexts,
  mark,
  onPress,
  onType,
  ...focus
}: Props) {
  const hasBox = takesText(isInput) && hasTexts;
  const typed = useOptionText(defaultValue, isChosen, (content) => {
    if (takesText(isInput)) onType(hasTexts ? content : text);
  });

  return (
    <View>
      <Touchable
        accessibilityRole={role}
        accessibilityState={{ checked: isChosen }}
        onPress={() => {
          typed.cancel();
          onPress(hasBox ? typed.text : text);
        }}
        style={styles.row}
      >
        {mark}
        <Text style={styles.text}>{text}</Text>
      </Touchable>
      {isChosen && hasBox && (
        <AnswerTextBox
          {...focus}
          label={text}
          text={typed.text}
          onType={typed.type}
          onLeave={typed.report}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', paddingVertical: 8, gap: 12 },
  text: { flex: 1, fontSize: textSize(15), lineHeight: textSize(22) },
});
