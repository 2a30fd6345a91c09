import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { Colors } from '@/resources/colors';
import { SURVEY_METHOD } from '@/resources/constants/messages';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import type { Flag, Id, Numeric } from '@/types/base';
import { Icon } from '@/ui/Icon';

import { takesText, type AnswerReport } from './answers.rules';
import { AnswerTextBox, type FocusHandlers } from './AnswerTextBox';
import { OptionRow } from './OptionRow';
import { useOptionText } from './useOptionText';

interface Props extends FocusHandlers {
  id: Id;
  text?: string;
  isInput?: Flag;
  chooseAnswerSection: (report: AnswerReport) => void;
  /** What the question holds already. */
  questionChecked: readonly AnswerReport[];
  method?: Numeric;
  defaultValue?: string;
}

export function QuestionCheckboxComponent({
  id,
  text,
  isInput,
  chooseAnswerSection,
  questionChecked,
  method,
  defaultValue,
  ...focus
}: Props) {
  const isChecked = questionChecked.some((one) => sameId(one.answer_id, id));
  const hasTexts = sameId(method, SURVEY_METHOD.CHECKBOX_WITH_INPUT);
  const hasBox = takesText(isInput) && hasTexts;
  const typed = useOptionText(defaultValue, isChecked, (content) => {
    if (takesText(isInput)) report(false, hasTexts ? content : text);
  });

  function report(isUnCheck: boolean, content?: string) {
    chooseAnswerSection({ answer_id: id, isInput, isUnCheck, content });
  }

  return (
    <OptionRow
      role="checkbox"
      text={text}
      isChosen={isChecked}
      mark={<CheckMark isChecked={isChecked} />}
      onPress={() => {
        typed.cancel();
        report(true, hasBox ? typed.text : text);
      }}
    >
      {isChecked && hasBox && (
        <AnswerTextBox
          {...focus}
          label={text}
          text={typed.text}
          onType={typed.type}
          onLeave={typed.report}
        />
      )}
    </OptionRow>
  );
}

function CheckMark({ isChecked }: { isChecked: boolean }) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.mark, isChecked && styles.checked]}>
      {isChecked && <Icon name="check" size={16} color={Colors.white} weight={3} />}
    </View>
  );
}

const sheet = createDynamicStyle({
  mark: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 4,
    borderColor: createDynamicValue(Colors.darkGray, Colors.nobelGrey),
  },
  checked: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
});
