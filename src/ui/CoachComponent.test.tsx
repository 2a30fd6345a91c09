import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import { pressOn } from '@/testing/hands';

import { CoachComponent } from './CoachComponent';

const onClose = jest.fn();
const report = jest.fn();
const show = (data: string[]) =>
  render(
    <Provider store={store}>
      <CoachComponent data={data} onClose={onClose} setCoachDisplayed={report} type={2} />
    </Provider>,
  );
const press = (label: string) => pressOn(screen.getByText(label));
const tapSlide = (number: string) => pressOn(screen.getByLabelText(number));
beforeEach(() => [onClose, report].forEach((mock) => mock.mockClear()));

test('each slide is reported once, when it is first reached', async () => {
  await show(['1.png', '2.png', '3.png']);
  expect(screen.queryByText('BACK')).toBeNull();
  await tapSlide('1/3');
  await tapSlide('2/3');
  await press('BACK');
  expect(screen.getByText('SKIP')).toBeTruthy();
  await tapSlide('2/3');
  expect(report.mock.calls).toEqual([
    ['1.png', 2],
    ['2.png', 2],
    ['3.png', 2],
  ]);
  await press('完了');
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('one slide closes on a tap, none at once', async () => {
  await show(['1.png']);
  await tapSlide('1/1');
  expect(onClose).toHaveBeenCalledTimes(1);
  await show([]);
  expect(onClose).toHaveBeenCalledTimes(2);
});
