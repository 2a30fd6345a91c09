import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { field, font } from '@/ui/look';
import { Icon, Text, InputText as TextField, Touchable } from '@/ui/UiKit';

import {
  choose,
  hasChoices,
  isOther,
  writeOther,
  type Choice,
  type Given,
  type Question,
} from './survey.rules';

interface Props {
  question: Question;
  given: Given;
  parentCallback: (given: Given) => void;
}

/** What suits the kind of question: choices, or a box to write in. */
export function SurveyAnswerInput({ question, given, parentCallback }: Props) {
  const styles = useStyles(sheet);
  if (!hasChoices(question)) {
    return (
      <TextField
        accessibilityLabel={question.content}
        multiline
        value={given.text}
        onChangeText={(text) => parentCallback({ ...given, text })}
        containerStyle={[styles.field, styles.box]}
        style={[styles.input, styles.text]}
      />
    );
  }

  const chosenOf = ({ id }: Choice) => given.chosen.find((one) => one.id === id);
  return (
    <View style={styles.choices}>
      {question.Selection?.map((choice) =>
        isOther(choice) ? (
          <TextField
            key={String(choice.id)}
            accessibilityLabel={t('Survey.other')}
            placeholder={t('Survey.other')}
            value={chosenOf(choice)?.content ?? ''}
            onChangeText={(words) => parentCallback(writeOther(question, given, choice, words))}
            containerStyle={[styles.field, styles.choice]}
            style={styles.input}
          />
        ) : (
          <Touchable
            key={String(choice.id)}
            accessibilityRole={String(question.type) === '1' ? 'radio' : 'checkbox'}
            accessibilityState={{ checked: !!chosenOf(choice) }}
            onPress={() => parentCallback(choose(question, given, choice))}
            style={[styles.field, styles.choice, !!chosenOf(choice) && styles.chosen]}
          >
            <Text style={styles.label}>{choice.content}</Text>
            {!!chosenOf(choice) && (
              <Icon name="check" size={20} color={Colors.persimmon} weight={3} />
            )}
          </Touchable>
        ),
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  choices: { gap: 10 },
  field,
  choice: {
    flexGrow: 0,
    flexBasis: 'auto',
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 12,
  },
  chosen: { borderColor: Colors.persimmon },
  label: { flex: 1, padding: 12, fontSize: font.body },
  box: { flexGrow: 0, flexBasis: 140 },
  input: { flex: 1, paddingHorizontal: 12, fontSize: font.body },
  text: { paddingVertical: 10, lineHeight: 22, textAlignVertical: 'top' },
});
