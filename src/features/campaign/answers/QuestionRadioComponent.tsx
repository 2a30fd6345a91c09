import { sameId } from '@/data/util/compare';
import { SURVEY_METHOD } from '@/resources/constants/messages';
import type { Id, Numeric } from '@/types/base';
import { CheckBoxComponent } from '@/ui/CheckBoxComponent';

import type { AnswerReport } from './answers.rules';
import { OptionRow, type OptionProps } from './OptionRow';

interface Props extends OptionProps {
  id: Id;
  /** What the question holds already; an empty record when nothing. */
  questionSelected: AnswerReport;
  chooseAnswerSection: (report: AnswerReport) => void;
  method?: Numeric;
}

export function QuestionRadioComponent({
  id,
  questionSelected,
  chooseAnswerSection,
  method,
  ...option
}: Props) {
  const isSelected = sameId(questionSelected.answer_id, id);
  const report = (content?: string) =>
    chooseAnswerSection({ answer_id: id, isInput: option.isInput, content });
  return (
    <OptionRow
      {...option}
      role="radio"
      isChosen={isSelected}
      hasTexts={sameId(method, SURVEY_METHOD.RADIO_WITH_INPUT)}
      mark={<CheckBoxComponent isSelected={isSelected} />}
      onPress={report}
      onType={report}
    />
  );
}
