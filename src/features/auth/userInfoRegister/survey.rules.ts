import { takesText } from '@/features/campaign/answers/answers.rules';
import { t } from '@/resources/translator';

import type { SurveyAnswerChoice, SurveyAnswerEntry } from '../registry/questionnaire.rules';

const sentAnswer = ({ answer_id, isInput, content }: SurveyAnswerChoice) => {
  if (answer_id === undefined) return { answer_id: null, content: content?.trim() };
  return { answer_id, content: takesText(isInput) ? content?.trim() : '' };
};

/** Sends the chosen options' ids only, with what the customer wrote beside them. */
export const surveyToSend = (survey: readonly SurveyAnswerEntry[]) =>
  survey
    .filter(({ answer }) => answer.length > 0)
    .map(({ question_id, answer }) => ({ question_id, answer: answer.map(sentAnswer) }));

/** The answers of a question as lines to read. */
export function answerLines({ answer }: SurveyAnswerEntry): string[] {
  const lines = answer.flatMap(({ isInput, content, prefixContent }) => {
    const text = content?.trim();
    if (!takesText(isInput)) return [text ?? ''];
    return text === '' ? [] : [[prefixContent, text].filter(Boolean).join(' ')];
  });
  return lines.length > 0 ? lines : [t('Questionnaire.unanswered')];
}
