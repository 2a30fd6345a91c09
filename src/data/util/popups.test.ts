import { register } from '@/data/ports';

import { askFirst, showAlert } from './popups';

const showText = jest.fn();
const popup = () => showText.mock.lastCall![0];

beforeEach(() => void register({ popup: { showText } as never }));

it('an alert without title and button has the name of the app and OK', () => {
  showAlert({ title: '', message: 'こんにちは' });
  expect(popup()).toMatchObject({ title: 'べるもら', buttons: ['OK'] });
});

it('a question goes on only with the button that agrees', () => {
  const goOn = jest.fn();
  const question = { title: '取消', message: 'よろしいですか？', no: 'いいえ', yes: 'はい' };
  askFirst(question, goOn);
  popup().callback('いいえ');
  expect(goOn).not.toHaveBeenCalled();
  popup().callback('はい');
  expect(goOn).toHaveBeenCalledTimes(1);
  expect(popup().dismissFromBackground).toBe(true);
  askFirst({ ...question, mustAnswer: true }, goOn);
  expect(popup().dismissFromBackground).toBe(false);
});
