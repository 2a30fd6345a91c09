import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import { pressOn } from '@/testing/hands';
import type { SurveyQuestion } from '@/types/content';

import { recordAnswer, type AnswerReport } from './answers.rules';
import { QuestionAnswers } from './QuestionAnswers';
import { reportWaitingTexts } from './waitingTexts';

const answer = [
  { id: '1', content: '腰', is_input: '0' },
  { id: '2', content: 'その他', is_input: '1' },
];
const reports = jest.fn<void, [AnswerReport]>();

/** Holds the answers as a screen does. */
function Questionnaire({ method, start = [] }: { method: number; start?: AnswerReport[] }) {
  const [recorded, setRecorded] = useState(start);
  const question: SurveyQuestion = { id: 7, method, answer: method === 1 ? [] : answer };
  return (
    <QuestionAnswers
      question={question}
      recorded={recorded}
      chooseAnswerSection={(report) => {
        reports(report);
        setRecorded((before) => recordAnswer(before, report, method));
      }}
    />
  );
}

const show = (method: number, start?: AnswerReport[]) =>
  render(
    <Provider store={store}>
      <Questionnaire method={method} start={start} />
    </Provider>,
  );
const wait = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));
const tap = (text: string) => pressOn(screen.getAllByText(text).at(-1)!);
const boxes = () => screen.queryAllByDisplayValue(/.*/);
const typeIn = (text: string) => fireEvent.changeText(boxes()[0], text);
const contents = () => reports.mock.calls.map(([{ content }]) => content);

beforeEach(() => {
  jest.useFakeTimers();
  reports.mockClear();
});
afterEach(() => jest.useRealTimers());

test('a text is reported once typing pauses, or when the box is left', async () => {
  await show(1, [{ content: '静か' }]);
  await wait(1000);
  expect(contents()).toEqual([]);

  await typeIn('静かな');
  await wait(200);
  await typeIn('静かな店');
  await wait(299);
  expect(contents()).toEqual([]);
  await wait(1);
  expect(contents()).toEqual(['静かな店']);

  await typeIn('静かな店内');
  await fireEvent(boxes()[0], 'blur');
  await typeIn('静かな店内で');
  await act(async () => reportWaitingTexts());
  await wait(1000);
  expect(contents()).toEqual(['静かな店', '静かな店内', '静かな店内で']);
});

test.each([
  [3, [{ answer_id: '2', isInput: '1', content: '足先' }]],
  [5, [{ answer_id: '2', isInput: '1', isUnCheck: true, content: '足先' }]],
])('the text of an option outlives its box (method %i)', async (method, last) => {
  await show(method);
  expect(boxes()).toHaveLength(0);
  await tap('その他');
  expect(reports).toHaveBeenLastCalledWith(expect.objectContaining({ content: undefined }));
  await typeIn('足先');
  // Taken back before the text was reported: it must not choose the option again.
  await tap(method === 3 ? '腰' : 'その他');
  const count = reports.mock.calls.length;
  await wait(1000);
  expect(reports).toHaveBeenCalledTimes(count);
  expect(boxes()).toHaveLength(0);

  await tap('その他');
  expect(reports.mock.calls.at(-1)).toEqual(last);
  expect(boxes()[0].props.value).toBe('足先');
});

test('options without texts of their own report their label', async () => {
  await show(4);
  await tap('その他');
  expect(reports).toHaveBeenCalledWith(expect.objectContaining({ content: 'その他' }));
  expect(boxes()).toHaveLength(0);
});

test('the list shows what was chosen', async () => {
  await show(2);
  await tap('回答を選択してください');
  await tap('腰');
  expect(reports).toHaveBeenCalledWith({ answer_id: '1', content: '腰' });
  await wait(1000);
  expect(screen.getByText('腰')).toBeOnTheScreen();
});
