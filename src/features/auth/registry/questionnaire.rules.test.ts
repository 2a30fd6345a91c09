import type { AnswerReport } from '@/features/campaign/answers/answers.rules';
import type { SurveyQuestion } from '@/types/content';

import {
  answerQuestion,
  completeAnswers,
  openQuestions,
  type SurveyAnswerEntry,
} from './questionnaire.rules';

const options = [
  { id: '9', content: '腰', is_input: '0' },
  { id: 10, content: 'その他', is_input: 1 },
];
const ask = (method: number, type = 1, id = method): SurveyQuestion => ({
  id,
  type,
  method,
  question: `<b>${id}</b>`,
  answer: options,
});
const answered = (question: SurveyQuestion, ...reports: AnswerReport[]) =>
  reports.reduce<SurveyAnswerEntry[]>(
    (entries, report) => answerQuestion(entries, question, report),
    [],
  );
const tap = (answer_id: string | number, content?: string) => ({
  answer_id,
  content,
  isUnCheck: true,
  isInput: answer_id === '9' ? '0' : 1,
});

test('ticked options stand in the order of their numbers, with their labels', () => {
  const [entry] = answered(ask(5), tap(10), tap('9', '腰'), {
    ...tap(10, '足先'),
    isUnCheck: false,
  });
  expect(entry).toEqual({
    question_id: 5,
    title: '<b>5</b>',
    answer: [
      { answer_id: '9', content: '腰', isInput: 0, prefixContent: '腰' },
      { answer_id: 10, content: '足先', isInput: 1, prefixContent: 'その他' },
    ],
  });
});

test.each([
  ['the only tick taken back', answered(ask(4), tap('9', '腰'), tap(9, '腰')), 0],
  ['a required text emptied', answered(ask(1), { content: 'あ' }, { content: ' ' }), 0],
  ['an optional text emptied', answered(ask(1, 0), { content: 'あ' }, { content: '' }), 1],
  ['another choice', answered(ask(3), tap('9', '腰'), tap(10)), 1],
])('%s', (_, entries, count) => expect(entries).toHaveLength(count));

test('each of several text boxes keeps its own text', () => {
  const [entry] = answered(
    ask(1),
    { answer_id: '9', content: 'あ' },
    { answer_id: 10, content: 'い' },
    { answer_id: 9, content: '' },
  );
  expect(entry.answer.map(({ content }) => content)).toEqual(['', 'い']);
});

test('only required questions that can be answered are open', () => {
  const questions = [
    ask(2),
    ask(3, 0),
    ask(7),
    { ...ask(4, 1, 40), answer: null },
    { ...ask(1, 1, 11), answer: [] },
  ];
  expect(openQuestions(questions, []).map(({ id }) => id)).toEqual([2, 11]);
  expect(openQuestions(questions, answered(ask(2), tap('9', '腰')))).toHaveLength(1);
});

test('optional questions left alone are shown as unanswered, in the order of the numbers', () => {
  const questions = [ask(3, 0, 10), ask(2, 1, 9), ask(3, 0, 2)];
  const entries = completeAnswers(questions, answered(questions[1], tap('9', '腰')));
  expect(entries.map(({ question_id, answer }) => [question_id, answer.length])).toEqual([
    [2, 0],
    [9, 1],
    [10, 0],
  ]);
});
