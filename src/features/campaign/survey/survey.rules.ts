import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { Survey } from '@/types/content';

export type Question = NonNullable<Survey['Question']>[number];
export type Choice = NonNullable<Question['Selection']>[number];

const SINGLE = '1';
const SEVERAL = '2';
const TEXT = '3';
const OTHER = 'その他';

const typeOf = ({ type }: Question) => String(type);
export const hasChoices = (question: Question) => [SINGLE, SEVERAL].includes(typeOf(question));
export const isRequired = ({ is_required }: Question) => String(is_required) === '1';
/** The customer writes what it is. */
export const isOther = ({ content }: Choice) => content === OTHER;

/** What the current question was answered. */
export interface Given {
  /** "Other" is there with the customer's words. */
  chosen: readonly Choice[];
  text: string;
}
export const NOTHING: Given = { chosen: [], text: '' };

const without = (chosen: readonly Choice[], { id }: Choice) =>
  chosen.filter((one) => one.id !== id);

export function choose(question: Question, { chosen, text }: Given, choice: Choice): Given {
  if (typeOf(question) === SINGLE) return { text, chosen: [choice] };
  const others = without(chosen, choice);
  return { text, chosen: others.length < chosen.length ? others : [...chosen, choice] };
}

export function writeOther(question: Question, given: Given, choice: Choice, words: string): Given {
  const written = words.trim() ? [{ ...choice, content: words }] : [];
  const others = typeOf(question) === SINGLE && words.trim() ? [] : without(given.chosen, choice);
  return { ...given, chosen: [...others, ...written] };
}

/** What is missing in an answer, if anything. */
export function checkAnswer(question: Question, { chosen, text }: Given): string | undefined {
  const length = [...text.trim()].length;
  if (hasChoices(question) ? chosen.length === 0 : length === 0) return t('Survey.missing');
  const least = Number(question.min_char) || 0;
  if (typeOf(question) === TEXT && length < least) return t('Survey.tooShort', { least });
  return undefined;
}

interface Entry {
  id?: Id;
  question_id?: Id;
  content?: string;
}

export function entriesOf(question: Question, { chosen, text }: Given): Entry[] {
  if (!hasChoices(question)) return [{ content: text.trim(), question_id: question.id }];
  return chosen.map(({ id, question_id, content }) => ({
    content: content?.trim(),
    id,
    question_id,
  }));
}
