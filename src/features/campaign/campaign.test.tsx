import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { leavePopup } from '@/data/session/session';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { setNow } from '@/platform/clock';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, pressTwice } from '@/testing/hands';
import { front } from '@/testing/screens';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    ...jest.requireActual('./questionnaire/SurveyScreenV2'),
    ...jest.requireActual('./bingo/BingoScreen'),
  }),
);

beforeEach(async () => void (await signIn()));

const write = (text: string) =>
  fireEvent.changeText(screen.getAllByDisplayValue(/.*/).at(-1)!, text);
const isAt = (page: string | RegExp) => screen.findByText(page);

describe('a questionnaire', () => {
  const open = () => openScreen('SurveyScreenV2', { survey_category_id: 4, popup_id: 7 });

  test('keeps the answers, and thanks only for those that have arrived', async () => {
    await open();
    await press('次へ');
    await isAt('1 / 5');
    await press('回答を選択してください');
    await press('SNS');
    await press('次へ');
    await press('その他');
    // Typed a moment before the press.
    await write('テレビ');
    await press('次へ');
    await press('足');
    await press('腰');
    await press('前へ');
    expect(screen.getByDisplayValue('テレビ')).toBeOnTheScreen();
    await press('次へ');
    await press('次へ');
    await press('次へ');
    await isAt('5 / 5');

    await backend.next('surveys/submit_survey_customer_answer', {
      status: 400,
      body: { ErrorDetail: '受付は終了しました。' },
    });
    await press('回答');
    await isAt('受付は終了しました。');
    await press('OK');
    await isAt('5 / 5');
    expect(await backend.requests('add_popup_status_log')).toHaveLength(0);

    await write('静かな店でした');
    await pressTwice('回答');
    await isAt('アンケート完了');
    const sent = await backend.requests('surveys/submit_survey_customer_answer');
    expect(sent).toHaveLength(2);
    expect(sent[1].body).toEqual({
      survey_category_id: 4,
      questions: [
        { question_id: 11, answers: [{ answer_id: '113', answer_content: 'SNS' }] },
        { question_id: 12, answers: [{ answer_id: '124', answer_content: 'テレビ' }] },
        {
          question_id: 13,
          answers: [
            { answer_id: '133', answer_content: '足' },
            { answer_id: '132', answer_content: '腰' },
          ],
        },
        { question_id: 15, answers: [{ answer_id: '151', answer_content: '静かな店でした' }] },
      ],
    });
    expect(await backend.requests('add_popup_status_log')).toMatchObject([
      { body: { popup_id: 7 } },
    ]);
    await press('ホーム画面に戻る');
    expect(front().place).toBe('TopScreen › ReserveTab');
  });

  test('can be asked for again', async () => {
    await backend.next('surveys/get_data_survey.json', { status: 500 });
    await open();
    await press('もう一度読み込む');
    await isAt('1 / 5');
  });

  test('does not go on with a required text that was just erased', async () => {
    const answer = [{ id: 1 }, { id: 2 }];
    const question = [{ id: 9, type: 1, method: 1, question: '感想', answer }];
    await backend.next('surveys/get_data_survey.json', { body: { data: { question } } });
    await open();
    await write('とても');
    await act(async () => new Promise((done) => setTimeout(done, 400)));
    await write(' ');
    await press('回答');
    await idle();
    expect(await backend.requests('surveys/submit_survey_customer_answer')).toHaveLength(0);
  });
});

describe('the bingo', () => {
  const bingo = (data: object) =>
    backend.next('bingo/detail', { body: { status: 200, data: { missions: [], ...data } } });

  test('is entered once, also when the answer is lost', async () => {
    await openScreen('BingoScreen');
    await backend.next('bingo/approve_bingo', { isDone: true, fail: 'cut' });
    await pressTwice('エントリーする');
    await isAt('エントリーが完了しました。');
    await press('OK');
    await isAt('ビンゴ達成特典');
    expect(await backend.requests('bingo/approve_bingo')).toMatchObject([
      { body: { BingoCustomer: { bingo_ticket_id: 1 } } },
    ]);

    await pressOn(screen.getByLabelText(/^5 /));
    await isAt(/「朝に来店」を達成/);
    expect(screen.getByText(/^操作/)).toBeOnTheScreen();
  });

  test('shows the card also to those who have followed a message meanwhile', async () => {
    await openScreen('BingoScreen');
    await press('エントリーする');
    await isAt('エントリーが完了しました。');
    await act(async () => {
      leavePopup();
      NavigationHelper.navigate('WebViewScreen', { uri: '' });
    });
    await act(async () => NavigationHelper.goBack());
    await isAt('ビンゴ達成特典');
  });

  test('tells each reward, and then that it has not begun', async () => {
    const release = await backend.hold('bingo/check_completion_popup', {
      body: {
        status: 200,
        data: [
          {
            title: '1列目',
            reward_type: 'POINT',
            reward_value_point: 500,
            expire_date: '2027/2/1',
          },
          { title: '2列目', reward_type: 'COUPON', reward_title: '60分無料' },
          { title: '全部', reward_type: '' },
        ],
      },
    });
    await bingo({ is_approved: 1, start_date: '2027-01-07' });
    await openScreen('BingoScreen');
    await act(release);
    await isAt(' 期間限定ポイント500pt（有効期限 2027/2/1）');
    await press('OK');
    await isAt('60分無料');
    await press('OK');
    await isAt('全部');
    await press('OK');
    await isAt('ビンゴ開催前');
    await press('OK');
    await waitFor(() => expect(front().place).toBe('TopScreen › ReserveTab'));
  });

  test.each([
    ['2027-01-06T23:59', false],
    ['2027-01-07T00:01', true],
  ])('ends with its last day (%s)', async (time, isOver) => {
    setNow(time);
    await bingo({ is_approved: '1', start_date: '2027-01-01', end_date: '2027-01-06' });
    await openScreen('BingoScreen');
    await isAt('開催期間：2027/1/1～2027/1/6');
    expect(!!screen.queryByText('終了しました')).toBe(isOver);
  });

  test('says when there is none, and when that could not be found out', async () => {
    await backend.next('bingo/detail', { status: 404, body: {} });
    await openScreen('BingoScreen');
    await isAt('現在、開催中のビンゴはありません。');
    await press('戻る');
    await backend.next('bingo/detail', { status: 500 });
    await openScreen('BingoScreen');
    await press('もう一度読み込む');
    await isAt('エントリーする');
  });
});
