import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { setTingHighLoadFlag } from '@/data/store/actions/stack';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { scale } from '@/resources/metrics';
import { App } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { idle, press, pressOn, type } from '@/testing/hands';
import { front } from '@/testing/screens';

import { joinDate, partsOf } from './date.rules';

jest.mock('@/shell/ScreenRegistry', () => {
  const screenOf = (name: string) => jest.requireActual(`./${name}`)[name];
  const names = ['MemberInfo', 'ChangeNameUser', 'ChangeGenderUserScreen', 'ChangeDOBUserScreen'];
  const others = ['ChangeMailUserScreen', 'ChangePasswordScreen', 'ChangePhoneNumberScreen'];
  return jest
    .requireActual('@/testing/screens')
    .registryOf(
      Object.fromEntries(
        [...names, ...others, 'ChangeAddressScreen'].map((name) => [name, screenOf(name)]),
      ),
    );
});

const POS = 'pos_customers/updateposcustomer.json';
const CUSTOMER = 'api/v2/customers.json';
const member = () => getState().auth.userInfo;
const change = async (row: string) => {
  await pressOn(await screen.findByLabelText(`${row}:変更する`));
  await idle();
};
const save = () => press('変更する');

beforeEach(async () => {
  await signIn();
  await render(<App />);
  await act(async () => NavigationHelper.navigate('MemberInfo'));
  await idle();
});

test('a name is judged by the server, saved once it is right, and shown in the list', async () => {
  await change('お名前');
  expect(front().params).toEqual({ infoDetail: { name: member()?.name } });
  await save();
  expect(await backend.requests(POS)).toEqual([]);

  await type('氏名', 'Hanako');
  await save();
  expect(await screen.findByText('全角カタカナで入力してください。')).toBeTruthy();
  await type('氏名', 'サトウハナ');
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 1 })));
  await save();
  await act(async () => void dispatch(setTingHighLoadFlag({ app_status: 0 })));
  expect(screen.queryByText('お名前を変更しました。')).toBeNull();
  await save();
  expect(await screen.findByText('お名前を変更しました。')).toBeTruthy();
  expect(member()?.name).toBe('サトウハナ');
  await press('キャンセルする');
  expect(await screen.findByText('サトウハナ')).toBeTruthy();
});

test('a date that is only looked at stays; another one is saved', async () => {
  await change('生年月日');
  const open = async () => pressOn(await screen.findByLabelText(/^新しい生年月日/));
  await open();
  await press('キャンセル');
  await save();
  expect(await backend.requests(POS)).toEqual([]);
  await open();
  const turn = (part: string, row: number) =>
    fireEvent(screen.getByTestId(`wheel-${part}`), 'momentumScrollEnd', {
      nativeEvent: { contentOffset: { x: 0, y: row * scale(44) } },
    });
  await turn('month', 0);
  await turn('day', 30);
  await turn('month', 1);
  expect(screen.getByLabelText('日')).toHaveAccessibilityValue({ text: /^2[89]日$/ });
  await turn('month', 0);
  await press('完了');
  await save();
  await screen.findByText('生年月日を変更しました。');
  expect(member()?.birth_date).toMatch(/^\d{4}-01-2[89]$/);
});

test('an address keeps its prefecture until another one is chosen', async () => {
  await backend.next('prefs.json', { status: 500, body: {} });
  await change('住所');
  await type('市区町村名', '港区');
  await save();
  expect(await backend.requests(CUSTOMER)).toEqual([]);
  await press('もう一度読み込む');
  await screen.findByLabelText('都道府県 東京都');
  await type('番地・ビル名', '1-2-3');
  await save();
  await screen.findByText('住所を更新しました。');
  expect(member()).toMatchObject({ city: '港区', street: '1-2-3' });
  expect(member()?.pref_id).toBeTruthy();
});

test('a pasted phone number loses its hyphens and none of its digits', async () => {
  await change('電話番号');
  await type('電話番号', '080-1234-56789');
  expect(screen.getByLabelText('電話番号').props).toMatchObject({ value: '08012345678' });
  expect(screen.getByLabelText('電話番号').props.maxLength).toBeUndefined();
});

test('the newsletter switch turns back when the server refuses', async () => {
  const wanted = (await screen.findByRole('switch')).props.value;
  await backend.next(CUSTOMER, { status: 400, body: { ErrorDetail: '変更できません。' } });
  await fireEvent(screen.getByRole('switch'), 'valueChange', !wanted);
  await screen.findByText('変更できません。');
  await waitFor(() => expect(screen.getByRole('switch').props.value).toBe(wanted));
});

test.each([
  ['1988-05-12', '1988-05-12'],
  ['', '1980-01-01'],
])('the wheels begin at %s', (date, begun) => {
  expect(joinDate(partsOf(date))).toBe(begun);
});

test('the 31st of a shorter month is its last day', () => {
  expect(joinDate({ year: 2024, month: 2, day: 31 })).toBe('2024-02-29');
});
