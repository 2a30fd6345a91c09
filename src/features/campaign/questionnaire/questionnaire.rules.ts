import { sameId } from '@/data/util/compare';
import type { Id } from '@/types/base';
import type { SurveyQuestion } from '@/types/content';

import { hasInput, isFreeText, type AnswerReport } from '../answers/answers.rules';

/** What was answered, question by question. */
export type Answers = readonly (readonly AnswerReport[])[];

export const isOptional = ({ type }: SurveyQuestion) => sameId(type, 0);

/** A text that was typed and erased again is none. */
const given = ({ method }: SurveyQuestion, answers: readonly AnswerReport[] = []) =>
  isFreeText(method) ? answers.filter(({ content }) => content?.trim()) : answers;

/** Whether the question has to be answered before the customer goes on. */
export const isOpen = (question: SurveyQuestion, answers?: readonly AnswerReport[]) =>
  !isOptional(question) && hasInput(question) && given(question, answers).length === 0;

/** Questions that were passed over are left out. */
export const answersToSend = (
  questions: readonly SurveyQuestion[],
  answers: Answers,
  survey_category_id: Id,
) => ({
  questions: questions
    .map((question, index) => ({
      question_id: question.id,
      answers: given(question, answers[index]).map(({ answer_id, content }) => ({
        answer_id,
        answer_content: content ?? '',
      })),
    }))
    .filter((one) => one.answers.length > 0),
  survey_category_id,
});
