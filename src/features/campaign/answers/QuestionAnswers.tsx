import { View } from 'react-native';

import { stripTags } from '@/data/util/codecs';
import { sameId } from '@/data/util/compare';
import { SURVEY_METHOD } from '@/resources/constants/messages';
import type { Id } from '@/types/base';
import type { SurveyQuestion } from '@/types/content';

import { AnswerDropdown } from './AnswerDropdown';
import {
  isFreeText,
  isSeveral,
  optionsOf,
  type AnswerOption,
  type AnswerReport,
} from './answers.rules';
import type { FocusHandlers } from './AnswerTextBox';
import { QuestionCheckboxComponent } from './QuestionCheckboxComponent';
import { QuestionFormInputComponent } from './QuestionFormInputComponent';
import { QuestionRadioComponent } from './QuestionRadioComponent';

interface Props extends FocusHandlers {
  question: SurveyQuestion;
  recorded: readonly AnswerReport[];
  chooseAnswerSection: (report: AnswerReport) => void;
}

/** The inputs that suit the question's kind of answer; an unknown kind has none. */
export function QuestionAnswers({ question, recorded, chooseAnswerSection, ...focus }: Props) {
  const { method } = question;
  const answer = optionsOf(question);
  const [first] = recorded;
  const answerOf = (id?: Id) => recorded.find((one) => sameId(one.answer_id, id));

  if (isFreeText(method)) {
    const boxes: readonly Partial<AnswerOption>[] = answer.length > 0 ? answer : [{}];
    return (
      <View style={{ gap: 12 }}>
        {boxes.map(({ id }, index) => (
          <QuestionFormInputComponent
            key={index}
            {...focus}
            label={stripTags(question.question)}
            id={id}
            chooseAnswerSection={chooseAnswerSection}
            defaultValue={(boxes.length > 1 ? answerOf(id) : first)?.content}
          />
        ))}
      </View>
    );
  }

  if (sameId(method, SURVEY_METHOD.RADIO)) {
    if (answer.length === 0) return null;
    return (
      <AnswerDropdown
        options={answer}
        chosenId={first?.answer_id}
        chooseAnswerSection={chooseAnswerSection}
      />
    );
  }

  const ofOption = ({ id, content, is_input }: AnswerOption) => ({
    id,
    text: content,
    isInput: is_input,
    method,
    chooseAnswerSection,
    defaultValue: answerOf(id)?.content,
    ...focus,
  });

  if (sameId(method, SURVEY_METHOD.RADIO_WITH_INPUT)) {
    return answer.map((option) => (
      <QuestionRadioComponent
        key={String(option.id)}
        {...ofOption(option)}
        questionSelected={first ?? {}}
      />
    ));
  }
  if (!isSeveral(method)) return null;
  return answer.map((option) => (
    <QuestionCheckboxComponent
      key={String(option.id)}
      {...ofOption(option)}
      questionChecked={recorded}
    />
  ));
}
