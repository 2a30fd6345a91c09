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
  const unanswered = t('Questionnaire.unanswered');
  if (answer.length === 0) return [unanswered];
  return answer.flatMap(({ isInput, content, prefixContent }) => {
    const text = content?.trim();
    if (!takesText(isInput)) return [text ?? ''];
    if (text === '') return answer.length === 1 ? [unanswered] : [];
    return [[prefixContent, text].filter(Boolean).join(' ')];
  });
}
