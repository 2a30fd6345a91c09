import { sameId } from '@/data/util/compare';
import { SURVEY_METHOD } from '@/resources/constants/messages';
import type { Flag, Id, Numeric } from '@/types/base';
import type { SurveyQuestion } from '@/types/content';

/** What an answer input tells of a tap or of a typed text. */
export interface AnswerReport {
  answer_id?: Id;
  /** The option's label, or the typed text where the option takes one. */
  content?: string;
  isInput?: Flag;
  /** Check boxes only: true for a tap, false for a text. */
  isUnCheck?: boolean;
}

export type AnswerOption = NonNullable<SurveyQuestion['answer']>[number];

export const takesText = (flag: Flag) => Number(flag) === 1;

const isOneOf = (method: Numeric | undefined, ...methods: number[]) =>
  methods.includes(Number(method));

export const isSeveral = (method?: Numeric) =>
  isOneOf(method, SURVEY_METHOD.CHECKBOX, SURVEY_METHOD.CHECKBOX_WITH_INPUT);

export const isFreeText = (method?: Numeric) => isOneOf(method, SURVEY_METHOD.FREE_TEXT_INPUT);

/** A question that is answered in one's own words may have none. */
export const optionsOf = ({ answer }: Pick<SurveyQuestion, 'answer'>): readonly AnswerOption[] =>
  answer ?? [];

/** Whether anything can be answered at all. */
export const hasInput = ({ method, answer }: SurveyQuestion) =>
  isFreeText(method) ||
  (optionsOf({ answer }).length > 0 &&
    (isSeveral(method) || isOneOf(method, SURVEY_METHOD.RADIO, SURVEY_METHOD.RADIO_WITH_INPUT)));

/** The answers of one question after a report, in the order in which they were given. */
export function recordAnswer<R extends AnswerReport>(recorded: R[], report: R, method?: Numeric) {
  // Each text box of a question keeps its own text.
  if (!isSeveral(method) && !isFreeText(method)) return [report];
  const known = recorded.findIndex((one) => sameId(one.answer_id, report.answer_id));
  if (known < 0) return [...recorded, report];
  const isText = takesText(report.isInput) && !report.isUnCheck;
  return isText
    ? recorded.map((one, index) => (index === known ? report : one))
    : recorded.filter((_, index) => index !== known);
}
