import { sameId } from '@/data/util/compare';
import { SURVEY_METHOD } from '@/resources/constants/messages';
import type { Flag, Id, Numeric } from '@/types/base';
import { CheckBoxComponent } from '@/ui/CheckBoxComponent';

import { takesText, type AnswerReport } from './answers.rules';
import { AnswerTextBox, type FocusHandlers } from './AnswerTextBox';
import { OptionRow } from './OptionRow';
import { useOptionText } from './useOptionText';

interface Props extends FocusHandlers {
  id: Id;
  text?: string;
  isInput?: Flag;
  /** What the question holds already; an empty record when nothing. */
  questionSelected: AnswerReport;
  chooseAnswerSection: (report: AnswerReport) => void;
  method?: Numeric;
  defaultValue?: string;
}

export function QuestionRadioComponent({
  id,
  text,
  isInput,
  questionSelected,
  chooseAnswerSection,
  method,
  defaultValue,
  ...focus
}: Props) {
  const isSelected = sameId(questionSelected.answer_id, id);
  const hasTexts = sameId(method, SURVEY_METHOD.RADIO_WITH_INPUT);
  const hasBox = takesText(isInput) && hasTexts;
  const typed = useOptionText(defaultValue, isSelected, (content) => {
    if (takesText(isInput)) report(hasTexts ? content : text);
  });

  function report(content?: string) {
    chooseAnswerSection({ answer_id: id, isInput, content });
  }

  return (
    <OptionRow
      role="radio"
      text={text}
      isChosen={isSelected}
      mark={<CheckBoxComponent isSelected={isSelected} />}
      onPress={() => {
        typed.cancel();
        report(hasBox ? typed.text : text);
      }}
    >
      {isSelected && hasBox && (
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
