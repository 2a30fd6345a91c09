import { sameId } from '@/data/util/compare';
import { SURVEY_METHOD } from '@/resources/constants/messages';
import type { Id, Numeric } from '@/types/base';

import type { AnswerReport } from './answers.rules';
import { CheckMark } from './CheckMark';
import { OptionRow, type OptionProps } from './OptionRow';

interface Props extends OptionProps {
  id: Id;
  chooseAnswerSection: (report: AnswerReport) => void;
  /** What the question holds already. */
  questionChecked: readonly AnswerReport[];
  method?: Numeric;
}

export function QuestionCheckboxComponent({
  id,
  chooseAnswerSection,
  questionChecked,
  method,
  ...option
}: Props) {
  const isChecked = questionChecked.some((one) => sameId(one.answer_id, id));
  const report = (isUnCheck: boolean) => (content?: string) =>
    chooseAnswerSection({ answer_id: id, isInput: option.isInput, isUnCheck, content });
  return (
    <OptionRow
      {...option}
      role="checkbox"
      isChosen={isChecked}
      hasTexts={sameId(method, SURVEY_METHOD.CHECKBOX_WITH_INPUT)}
      mark={<CheckMark isChecked={isChecked} />}
      onPress={report(true)}
      onType={report(false)}
    />
  );
}
