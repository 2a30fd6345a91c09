import { mobileNumberMessage } from './mobileNumber.rules';

const elevenDigits = '11桁の半角数字を入力してください。';
const mobile = '携帯電話番号を入力してください。';

test.each([
  ['07012345678', ''],
  ['0901234567', elevenDigits],
  ['090-1234-5678', elevenDigits],
  ['06012345678', mobile],
  ['090-1234-56', mobile],
  ['０９０１２３４５６７８', mobile],
])('%s: "%s"', (number, message) => expect(mobileNumberMessage(number)).toBe(message));
