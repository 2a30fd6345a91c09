import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Provider } from 'react-redux';

import { showConfirmDuplicateBooking, showModalBooking } from '@/data/booking/bookingPopups';
import { store } from '@/data/store/store';
import { dismissPopup, showAlert, showConfirm, showFullModal } from '@/data/util/popups';
import * as colorScheme from '@/platform/colorScheme';
import { pressOn } from '@/testing/hands';

import { ModalMessageAction } from '../dialogs/ModalMessageAction';
import { Text } from '../Text';
import { Popup } from './Popup';
import * as firstMoment from './useFirstMoment';

const host = () =>
  render(
    <Provider store={store}>
      <Popup />
    </Provider>,
  );
const show = (open: () => void) => act(async () => open());
const press = (label: string) => pressOn(screen.getByText(label));
const pressBeside = () => pressOn(screen.getAllByTestId('popup-backdrop').at(-1)!);

test('nothing shows without a host, and content replaces content without an answer', async () => {
  const callback = jest.fn();
  showAlert({ title: 'A', message: 'early' });
  await host();
  expect(screen.queryByText('early')).toBeNull();

  await show(() => showAlert({ title: 'A', message: 'first', callback }));
  await show(() => showAlert({ title: '', message: 'second' }));
  expect(screen.queryByText('first')).toBeNull();
  expect(screen.getByText('べるもら')).toBeTruthy();
  expect(callback).not.toHaveBeenCalled();
});

test('a popup that fails to draw says so, and the next one shows', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const Broken = () => {
    throw new TypeError('no list');
  };
  await host();
  await show(() => showFullModal(<Broken />));
  expect(screen.getByText('エラーが発生しました。')).toBeTruthy();
  await press('OK');
  await show(() => showAlert({ title: '', message: 'next' }));
  expect(screen.getByText('next')).toBeTruthy();
  log.mockRestore();
});

test('a button answers, then closes: a popup shown by its callback needs a moment', async () => {
  await host();
  const chain = jest.fn(() => {
    showAlert({ title: '', message: 'at once' });
    setTimeout(() => showAlert({ title: '', message: 'later' }), 20);
  });
  await show(() =>
    showConfirm({ title: '', message: 'question', buttons: ['いいえ', 'はい'], callback: chain }),
  );
  await press('はい');
  expect(chain).toHaveBeenCalledWith('はい');
  expect(screen.queryByText('at once')).toBeNull();
  expect(await screen.findByText('later')).toBeTruthy();
});

test('the second tap of an impatient finger chooses nothing in the popup that has just opened', async () => {
  const real = jest.requireActual<typeof firstMoment>('./useFirstMoment');
  const hook = jest.mocked(firstMoment.useFirstMoment).mockImplementation(real.useFirstMoment);
  const callback = jest.fn();
  await host();
  await show(() =>
    showConfirm({ title: '', message: 'question', buttons: ['いいえ', 'はい'], callback }),
  );
  await press('はい');
  expect(callback).not.toHaveBeenCalled();
  await act(() => new Promise((done) => setTimeout(done, 400)));
  await press('はい');
  expect(callback).toHaveBeenCalledWith('はい');
  hook.mockReturnValue(false);
});

test.each([
  { buttons: ['OK'], answer: undefined },
  { buttons: ['閉じる'], answer: '閉じる' },
  { buttons: ['いいえ', 'はい'], answer: undefined },
  { buttons: ['閉じる'], answer: undefined, stays: true },
])('a tap beside a card with $buttons answers $answer', async ({ buttons, answer, stays }) => {
  const callback = jest.fn();
  const question = { title: 'title', buttons, callback, dismissFromBackground: !stays };
  await host();
  for (const ask of [showAlert, showConfirmDuplicateBooking]) {
    callback.mockClear();
    await show(() => ask(question));
    await pressBeside();
    expect(callback.mock.calls).toEqual(answer ? [[answer]] : []);
    expect(screen.queryByText('title') !== null).toBe(Boolean(stays));
  }
});

test('the close mark can be left out, and onBackdrop takes the place of closing', async () => {
  const close = jest.fn();
  await host();
  await show(() => showAlert({ title: '', message: 'no mark', onClose: close, showClose: false }));
  expect(screen.queryByLabelText('閉じる')).toBeNull();

  await show(() => showFullModal(<Text>content</Text>, close));
  await pressBeside();
  expect(close).toHaveBeenCalledTimes(1);
  expect(screen.getByText('content')).toBeTruthy();
  await show(dismissPopup);
  expect(screen.queryByText('content')).toBeNull();
});

test('the back key closes an open popup without an answer, and the next one shows', async () => {
  const callback = jest.fn();
  await host();
  await show(() => showAlert({ title: '', message: 'open', callback, buttons: ['閉じる'] }));
  await fireEvent(screen.getByTestId('popup'), 'requestClose');
  expect(screen.queryByText('open')).toBeNull();
  expect(callback).not.toHaveBeenCalled();
  await show(() => showAlert({ title: '', message: 'next' }));
  expect(screen.getByText('next')).toBeTruthy();
});

test.each([
  ['あ'.repeat(15), 'title', 'center'],
  ['あ'.repeat(16), 'title', 'left'],
  ['短い', '指名予約', 'left'],
])('the message %s under %s stands %s', async (message, title, textAlign) => {
  await host();
  await show(() => showAlert({ title, message }));
  expect(StyleSheet.flatten(screen.getByText(message).props.style)).toMatchObject({ textAlign });
});

test('four labels give two buttons; the three-way card leaves out what does not apply', async () => {
  await host();
  await show(() => showAlert({ message: 'text', buttons: ['A', 'B', 'C', 'D'] }));
  expect(screen.queryByText('B')).toBeTruthy();
  expect(screen.queryByText('C')).toBeNull();

  await show(() =>
    showModalBooking({ title: 'title', buttons: ['A', 'B', 'C'], disable: [false, true] }),
  );
  expect(['A', 'B', 'C'].filter((label) => screen.queryByText(label))).toEqual(['A', 'C']);
});

test('a notice shows whatever the server sends as its text', async () => {
  await host();
  const message = { email: ['使用できません。'], phone_no: '短すぎます。\\n11桁です。' };
  await show(() => showFullModal(<ModalMessageAction isNoticeError title="x" message={message} />));
  expect(screen.getByText('エラー')).toBeTruthy();
  expect(screen.getByText('使用できません。\n短すぎます。\n11桁です。')).toBeTruthy();
});

test('a booking question is closed when onClose runs, and takes all its colours from the phone', async () => {
  jest.spyOn(colorScheme, 'getColorScheme').mockReturnValue('dark');
  await host();
  const next = () => showAlert({ title: '', message: 'next' });
  await show(() => showConfirmDuplicateBooking({ title: 'title', onClose: next }));
  expect(StyleSheet.flatten(screen.getByText('title').props.style).color).toBe('#FEFEFE');
  await pressOn(screen.getByLabelText('閉じる'));
  expect(screen.getByText('next')).toBeTruthy();
});
