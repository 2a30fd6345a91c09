import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { Colors } from '@/resources/colors';
import { SURVEY_METHOD } from '@/resources/constants/messages';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import type { Id, Numeric } from '@/types/base';
import { Icon } from '@/ui/Icon';

import type { AnswerReport } from './answers.rules';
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
