import { sameId } from '@/data/util/compare';
import {
  hasInput,
  isFreeText,
  isSeveral,
  optionsOf,
  recordAnswer,
  takesText,
  type AnswerReport,
} from '@/features/campaign/answers/answers.rules';
import { SURVEY_METHOD } from '@/resources/constants/messages';
import type { Id } from '@/types/base';
import type { SurveyQuestion } from '@/types/content';

export interface SurveyAnswerChoice extends Pick<AnswerReport, 'answer_id' | 'content'> {
  /** Set where `content` is the customer's own text. */
  isInput?: AnswerReport['isInput'];
  /** The label of a ticked option, beside its text. */
  prefixContent?: string;
}

export interface SurveyAnswerEntry {
  question_id: Id;
  /** HTML. */
  title?: string;
  answer: SurveyAnswerChoice[];
}

const REQUIRED = 1;
const OPTIONAL = 0;

export const entryOf = (entries: readonly SurveyAnswerEntry[], { id }: SurveyQuestion) =>
  entries.find(({ question_id }) => sameId(question_id, id));

const entry = ({ id, question }: SurveyQuestion, answer: SurveyAnswerChoice[]) => ({
  question_id: id,
  title: question,
  answer,
});

function choiceOf(question: SurveyQuestion, report: AnswerReport): SurveyAnswerChoice {
  const { method } = question;
  const answer = optionsOf(question);
  const { answer_id, content, isInput } = report;
  if (isFreeText(method)) {
    // Only several text boxes have to be told apart.
    return { ...(answer.length > 1 && { answer_id }), isInput: 1, content };
  }
  if (sameId(method, SURVEY_METHOD.RADIO)) return { answer_id, content };
  const hasText = takesText(isInput) && !sameId(method, SURVEY_METHOD.CHECKBOX);
  const choice = { answer_id, content, isInput: hasText ? 1 : 0 };
  if (!isSeveral(method)) return choice;
  return { ...choice, prefixContent: answer.find(({ id }) => sameId(id, answer_id))?.content };
}

/** The answers after a report. A question that is left without any has no entry. */
export function answerQuestion(
  entries: readonly SurveyAnswerEntry[],
  question: SurveyQuestion,
  report: AnswerReport,
): SurveyAnswerEntry[] {
  const { method, type } = question;
  const before = entryOf(entries, question);
  const answer = recordAnswer<SurveyAnswerChoice & AnswerReport>(
    before?.answer ?? [],
    { ...choiceOf(question, report), isUnCheck: report.isUnCheck },
    method,
  ).map(({ isUnCheck, ...choice }): SurveyAnswerChoice => choice);
  answer.sort((a, b) => Number(a.answer_id) - Number(b.answer_id));

  const isEmptied =
    isFreeText(method) && sameId(type, REQUIRED) && answer.every(({ content }) => !content?.trim());
  const others = entries.filter((one) => one !== before);
  return answer.length === 0 || isEmptied ? others : [...others, entry(question, answer)];
}

/** Required questions that are still open; those that offer nothing to answer don't count. */
export const openQuestions = (
  questions: readonly SurveyQuestion[],
  entries: readonly SurveyAnswerEntry[],
) =>
  questions.filter(
    (question) =>
      sameId(question.type, REQUIRED) && hasInput(question) && !entryOf(entries, question),
  );

/** What the confirmation shows: also the optional questions that were passed over. */
export const completeAnswers = (
  questions: readonly SurveyQuestion[],
  entries: readonly SurveyAnswerEntry[],
): SurveyAnswerEntry[] =>
  [
    ...entries,
    ...questions
      .filter((question) => sameId(question.type, OPTIONAL) && !entryOf(entries, question))
      .map((question) => entry(question, [])),
  ].sort((a, b) => Number(a.question_id) - Number(b.question_id));
