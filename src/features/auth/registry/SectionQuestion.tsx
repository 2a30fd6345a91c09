import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';

import type { AnswerReport } from '@/features/campaign/answers/answers.rules';
import type { FocusHandlers } from '@/features/campaign/answers/AnswerTextBox';
import { QuestionAnswers } from '@/features/campaign/answers/QuestionAnswers';
import { textSize } from '@/resources/metrics';
import type { SurveyQuestion } from '@/types/content';
import { FieldMessage } from '@/ui/FieldMessage';
import { HtmlText } from '@/ui/HtmlText';

import type { SurveyAnswerEntry } from './questionnaire.rules';

interface Props extends FocusHandlers {
  question: SurveyQuestion;
  entry?: SurveyAnswerEntry;
  /** Shown when the question was left open. */
  message?: string;
  onAnswer: (report: AnswerReport) => void;
  ref?: Ref<View>;
}

/** One question of the questionnaire with its answers. */
export function SectionQuestion({ question, entry, message, onAnswer, ref, ...focus }: Props) {
  return (
    <View ref={ref} style={styles.section}>
      <HtmlText html={question.question} textStyle={styles.question} />
      <FieldMessage>{message}</FieldMessage>
      <View style={styles.answers}>
        <QuestionAnswers
          {...focus}
          question={question}
          recorded={entry?.answer ?? []}
          chooseAnswerSection={onAnswer}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginBottom: 24 },
  question: { fontSize: textSize(15) },
  answers: { marginTop: 8 },
});
