import { TabActions } from '@react-navigation/native';
import { act, screen, waitFor } from '@testing-library/react-native';

import { dispatch, getState } from '@/data/access';
import { updateUserInfo } from '@/data/store/actions/auth';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openScreen } from '@/testing/App';
import { backend } from '@/testing/backend';
import { signIn } from '@/testing/customer';
import { press, pressOn, type } from '@/testing/hands';
import { front } from '@/testing/screens';

import { changeOf, postalCodeOf, shapePostalCode } from './details.rules';
import { checkPhone } from './phone.rules';

jest.mock('@/shell/ScreenRegistry', () =>
  jest.requireActual('@/testing/screens').registryOf({
    DetailProfileScreen: jest.requireActual('./DetailProfileScreen').DetailProfileScreen,
    VerifyCodePhoneScreen: jest.requireActual('./VerifyCodePhoneScreen').VerifyCodePhoneScreen,
    ActiveCodePhoneScreen: jest.requireActual('./ActiveCodePhoneScreen').ActiveCodePhoneScreen,
    ChangeGenderMypageScreen: jest.requireActual('./ChangeGenderMypageScreen')
      .ChangeGenderMypageScreen,
  }),
);

const UPDATE = 'accounts/update_accounts.json';
const sent = async () => (await backend.requests(UPDATE)).map(({ body }) => body as any);
const member = () => getState().auth.userInfo;

test.each([
  ['1234', '123-4'],
  ['1000002', '100-0002'],
  ['-123', '123'],
  ['100-00021', '100-0002'],
])('the postal code %s reads %s', (typed, shaped) => {
  expect(shapePostalCode(typed)).toBe(shaped);
});

test('without a postal code or a birth date nothing is made up', () => {
  expect(postalCodeOf({})).toBe('');
  const change = changeOf({
    email: 'a<b>@example.jp',
    newPassword: '',
    confirmPassword: '',
    postalCode: '',
    birth_date: '',
  });
  expect(change).toMatchObject({ zip_code1: '', zip_code2: '', email: 'a@example.jp' });
  expect(change).not.toHaveProperty('birth_date');
});

test.each([
  ['0312345678', 'send'],
  ['09012345678', 'ask'],
  ['05012345678', { message: '携帯電話番号を入力してください。' }],
  ['０９０１２３４５６７８', { message: '10桁、11桁の半角数字を入力してください' }],
  ['090-1234-567', { message: '10桁、11桁の半角数字を入力してください' }],
])('the phone number %s', (phone, verdict) => {
  expect(checkPhone(phone)).toEqual(verdict);
});

describe('the account', () => {
  beforeEach(async () => {
    await signIn();
    await openScreen('DetailProfileScreen');
  });

  test('a refused change stays on the screen; what is typed survives a fresh record', async () => {
    await press('保存する');
    expect(await sent()).toEqual([]);
    await type('郵便番号', '1');
    await act(async () => void dispatch(updateUserInfo({ email: 'neu@example.jp' })));
    expect(screen.getByLabelText('郵便番号').props.value).toBe('1');
    expect(screen.getByLabelText('メールアドレス').props.value).toBe('neu@example.jp');
    await press('保存する');
    await screen.findByText('郵便番号を正しく入力してください。');
    expect(front().place).toContain('DetailProfileScreen');

    await type('郵便番号', '1000002');
    await act(async () => void dispatch(updateUserInfo({ email: 'hanako@example.com' })));
    await press('保存する');
    await waitFor(() => expect(front().place).not.toContain('DetailProfileScreen'));
    expect(member()).toMatchObject({ zip_code1: '100', zip_code2: '0002' });
  });

  test('a late answer moves nobody who has gone to another tab', async () => {
    const release = await backend.hold(UPDATE, {});
    await type('郵便番号', '1000002');
    await press('保存する');
    await act(async () => NavigationHelper.navigate('NotificationScreen'));
    await act(release);
    await waitFor(() => expect(member()?.zip_code2).toBe('0002'));
    expect(front().place).toBe('NotificationScreen');
    await act(async () => NavigationHelper.dispatch(TabActions.jumpTo('TopScreen')));
    expect(front().place).not.toContain('DetailProfileScreen');
  });

  test('a new address waits for its code, which gets no token on its way', async () => {
    await type('メールアドレス', ' neu @example.jp');
    await press('保存する');
    await press('OK');
    await waitFor(() => expect(front().place).toBe('AuthenCode'));
    expect(front().params).toEqual({
      actionKey: 'CONFIRM_CHANGE_EMAIL',
      data: {
        id: expect.anything(),
        new_email: 'neu@example.jp',
        members_card_no: member()?.members_card_no,
      },
    });
    expect(member()?.email).toBe('hanako@example.com');
  });

  test('a mobile number counts once its code was typed', async () => {
    await pressOn(await screen.findByLabelText(/^電話番号 0/));
    await type('電話番号', '08099998888');
    await press('完了');
    await press('キャンセル');
    expect(await sent()).toEqual([]);
    await press('完了');
    await press('送信 する');
    await type('認証コード', '0000');
    await press('送信');
    await screen.findByText('認証コードが正しくありません。');
    // The number is changed, though the answer that says so never comes.
    await backend.next(UPDATE, { isDone: true, fail: 'cut' });
    await type('認証コード', '1234');
    await press('送信');
    await waitFor(() => expect(front().place).toMatch(/DetailProfileScreen$/));
    expect(member()?.phone_no).toBe('08099998888');
  });

  test('a gender can be taken back', async () => {
    await pressOn(await screen.findByLabelText('性別 女性'));
    await press('変更する');
    expect(await sent()).toEqual([]);
    await press('女性');
    await press('変更する');
    await waitFor(() => expect(front().place).toMatch(/DetailProfileScreen$/));
    expect(await sent()).toMatchObject([{ gender: null }]);
    expect(await screen.findByLabelText('性別 未設定')).toBeTruthy();
  });
});
