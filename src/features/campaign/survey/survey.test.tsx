import { screen, waitFor } from '@testing-library/react-native';

import { getState } from '@/data/access';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressTwice, type } from '@/testing/hands';
import { front } from '@/testing/screens';

import { checkAnswer, choose, entriesOf, NOTHING, writeOther } from './survey.rules';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ...jest.requireActual('./SurveyScreen'),
    ...jest.requireActual('./QuestionSurvey'),
  }),
);

const other = { id: 3, question_id: 1, content: 'その他' };
const [first, second] = [1, 2].map((id) => ({ id, question_id: 1, content: `${id}` }));

test('the words of "other" are an answer, and the choice they belong to', () => {
  const single = { id: 1, type: '1' };
  const written = writeOther(single, choose(single, NOTHING, first), other, ' 友人 の紹介 ');
  expect(entriesOf(single, written)).toEqual([{ id: 3, question_id: 1, content: '友人 の紹介' }]);
  expect(choose(single, written, second).chosen).toEqual([second]);
  expect(checkAnswer(single, writeOther(single, written, other, ' '))).toBe('必須入力です。');

  const several = { id: 1, type: 2 };
  const both = writeOther(several, choose(several, NOTHING, first), other, '友人');
  expect(both.chosen.map(({ id }) => id)).toEqual([1, 3]);
  expect(choose(several, both, first).chosen.map(({ id }) => id)).toEqual([3]);
});

test.each([
  ['', '必須入力です。'],
  ['  よい店  ', '4文字以上で入カしてください'],
  ['よい店😊', undefined],
])('a text "%s" of at least four characters', (text, message) => {
  expect(checkAnswer({ id: 1, type: '3', min_char: '4' }, { ...NOTHING, text })).toBe(message);
});

test('answers are stored once, also when their points come at the second try', async () => {
  await signIn();
  await backend.next('customers/check_privilege.json', { body: { Customer: {} }, times: 3 });
  await openScreen('SurveyScreen');
  await press('アンケートIDを入力する');
  await type('IDを入力', 'wrong');
  await press('アンケートに回答する');
  await screen.findByText('アンケートIDが正しくありません。');
  await type('IDを入力', ' velmora ');
  await press('アンケートに回答する');

  await press('次へ');
  await screen.findByText('必須入力です。');
  await press('ちょうどよい');
  await press('次へ');
  await type('ご意見をお聞かせください。', 'とても 静かでした');
  await backend.next('points.json', { status: 500 });
  await pressTwice('送信');
  await press('OK');
  await idle();
  await press('送信');
  await waitFor(() => expect(front().place).toBe('TopScreen › ReserveTab'));

  expect(await backend.requests('points.json')).toHaveLength(2);
  const stored = (await backend.requests('surveys.json')).filter(({ method }) => method === 'POST');
  expect(stored).toMatchObject([
    {
      body: {
        Answer: {
          survey_id: 1,
          AnswerDetail: [
            { id: 2, question_id: 1, content: 'ちょうどよい' },
            { question_id: 2, content: 'とても 静かでした' },
          ],
        },
      },
    },
  ]);
  expect(getState().stack.dataSurvey).toMatchObject({ formSurvey: true });
});
