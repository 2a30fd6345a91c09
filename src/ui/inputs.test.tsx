import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import { press } from '@/testing/hands';

import { CodeEntry } from './CodeEntry';
import * as composition from './composition';
import { FieldMessage } from './FieldMessage';
import { InputForm, storedText, type InputFormProps } from './InputForm';
import { SwitchRow } from './SwitchRow';
import { useFormState } from './useFormState';

test.each([
  ['1a2-3', { onlyNumber: true }, '123'],
  ['１２３', { onlyNumber: true }, '123'],
  ['1234567', { onlyNumber: true, formatMoney: true }, '1,234,567'],
  ['1,2345', { onlyNumber: true, formatMoney: true }, '12,345'],
  ['', { onlyNumber: true, formatMoney: true }, 0],
  ['ab1', { autoUpperCase: true, onlyNumber: true }, 'AB1'],
])('typing %s with %j stores %s', (typed, conversion, stored) => {
  expect(storedText(typed, conversion)).toBe(stored);
});

type Values = { name: string };
const latest = {} as { form: ReturnType<typeof useFormState<Values>> };
const onSubmit = jest.fn();

function Form({ name = '', ...props }: { name?: string } & Partial<InputFormProps<Values>>) {
  const form = useFormState<Values>({ initialValues: { name }, onSubmit });
  useEffect(() => {
    latest.form = form;
  });
  return <InputForm {...props} formProps={form} formKey="name" accessibilityLabel="name" />;
}
const draw = (props: Parameters<typeof Form>[0]) => (
  <Provider store={store}>
    <Form {...props} />
  </Provider>
);
const input = () => screen.getByLabelText('name');
const type = (text: string) => fireEvent.changeText(input(), text);

test('a screen may store a name without its blanks, and the customer can still type one', async () => {
  await render(draw({ onChangeText: (text) => latest.form.setFieldValue('name', text.trim()) }));
  await type('山田 ');
  expect(latest.form.values.name).toBe('山田');
  expect(input().props.value).toBe('山田 ');
  await type('山田 花子 ');
  await fireEvent(input(), 'blur');
  expect(input().props.value).toBe('山田 花子');
});

test('a phone reads out what is wrong with a field, as soon as it is wrong', async () => {
  const draw = (message?: string) => (
    <Provider store={store}>
      <FieldMessage>{message}</FieldMessage>
    </Provider>
  );
  const { rerender } = await render(draw());
  await rerender(draw('必須項目です。'));
  await rerender(draw('必須項目です。'));
  const { announceForAccessibilityWithOptions: announce } = AccessibilityInfo;
  expect(jest.mocked(announce).mock.calls).toEqual([['必須項目です。', { queue: true }]]);
});

test('nothing is rewritten during a Japanese conversion', async () => {
  let end: (text: string) => void = () => undefined;
  let composing = true;
  jest.spyOn(composition, 'useComposition').mockImplementation((_, onEnd) => {
    end = onEnd;
    return () => composing;
  });
  await render(draw({ onlyNumber: true }));
  await type('いち１');
  expect(input().props.value).toBe('いち１');
  composing = false;
  await act(async () => end('いち１'));
  expect(input().props.value).toBe('1');
  jest.restoreAllMocks();
});

test('a message shows under a touched field only, and submitting touches all', async () => {
  const { rerender } = await render(draw({ desText: '全角' }));
  await act(async () => latest.form.setErrors({ name: '必須です' }));
  expect(screen.queryByText('必須です')).toBeNull();
  expect(screen.getByText('全角')).toBeTruthy();
  await type('花');
  expect(screen.getByText('必須です')).toBeTruthy();

  // Another customer's record takes the place of what was typed.
  await rerender(draw({ name: '佐藤' }));
  expect(input().props.value).toBe('佐藤');
  expect(screen.queryByText('必須です')).toBeNull();
  await act(async () => {
    latest.form.setFieldValue('name', '鈴木');
    latest.form.handleSubmit();
  });
  expect(onSubmit).toHaveBeenCalledWith({ name: '鈴木' });
  expect(latest.form.touched).toEqual({ name: true });
});

test('a code is complete at its last digit, whatever else the keyboard gives', async () => {
  const onChange = jest.fn();
  const onComplete = jest.fn();
  const entry = (value: string) => (
    <Provider store={store}>
      <CodeEntry value={value} onChange={onChange} onComplete={onComplete} />
    </Provider>
  );
  let end: (text: string) => void = () => undefined;
  let composing = true;
  jest.spyOn(composition, 'useComposition').mockImplementation((_, onEnd) => {
    end = onEnd;
    return () => composing;
  });
  const { rerender } = await render(entry(''));
  // A Japanese keyboard goes on converting what it finds in the input.
  await fireEvent.changeText(screen.getByLabelText('認証コード'), '１２');
  expect(screen.getByLabelText('認証コード').props.value).toBe('１２');
  expect(screen.getByText('2')).toBeTruthy();
  expect(onChange).not.toHaveBeenCalled();
  composing = false;
  await act(async () => end('１２'));
  expect(onChange.mock.calls).toEqual([['12']]);
  onChange.mockClear();
  for (const text of ['12a', ' １2-3 4 5']) {
    await fireEvent.changeText(screen.getByLabelText('認証コード'), text);
  }
  expect(onChange.mock.calls).toEqual([['12'], ['1234']]);
  expect(onComplete.mock.calls).toEqual([['1234']]);

  onComplete.mockClear();
  await rerender(entry('1234'));
  await fireEvent.changeText(screen.getByLabelText('認証コード'), '12345');
  expect(onComplete).not.toHaveBeenCalled();
  await fireEvent(screen.getByLabelText('認証コード'), 'focus');
  expect(onChange).toHaveBeenLastCalledWith('');
  jest.restoreAllMocks();
});

test('the name of a setting turns its switch, unless it is switched off', async () => {
  const onChange = jest.fn();
  const row = (disabled: boolean) => (
    <Provider store={store}>
      <SwitchRow label="足つぼ希望" value={false} onChange={onChange} disabled={disabled} />
    </Provider>
  );
  const { rerender } = await render(row(false));
  await press('足つぼ希望');
  expect(onChange.mock.calls).toEqual([[true]]);
  await rerender(row(true));
  await press('足つぼ希望');
  expect(onChange).toHaveBeenCalledTimes(1);
});

test('a typed text leaves its placeholder readable', async () => {
  await render(draw({ placeholder: 'フリガナ', keepsPlaceholder: true }));
  expect(screen.queryByText('フリガナ', { includeHiddenElements: true })).toBeNull();
  await type('ヤマダ');
  expect(screen.getByText('フリガナ', { includeHiddenElements: true })).toBeTruthy();
});
