import * as links from './links';
import { openForPage, staysInside } from './pageLinks';

test.each([
  ['https://web.example/usr/qa', '*', true],
  ['http://web.example/usr/qa', 'https://*', false],
  ['https://web.example.com/usr', 'https://web.example/*', false],
  ['about:srcdoc', 'https://*', true],
  ['mailto:shop@web.example', '*', false],
  ['intent://maps#Intent;end', '*', false],
])('%s in a view for %s stays there: %s', (url, pages, stays) => {
  expect(staysInside(url, pages)).toBe(stays);
});

const map = 'intent://maps.example/dir?q=1#Intent;scheme=https;package=com.maps;end';
const pay =
  'intent://pay/1#Intent;scheme=paypay;S.browser_fallback_url=https%3A%2F%2Fpay.example%2F1;end';

test.each([
  ['tel:0312345678', [], 'tel:0312345678'],
  [map, [], 'https://maps.example/dir?q=1'],
  [pay, [], 'paypay://pay/1'],
  [pay, ['paypay:'], 'https://pay.example/1'],
  ['geo:35,139', ['geo:'], 'https://web.example/map'],
])('a page that leads to %s, on a phone without %j, opens %s', async (url, missing, opened) => {
  const openUrl = jest.spyOn(links, 'openUrl').mockImplementation(async (address) => {
    if (missing.some((scheme) => address.startsWith(scheme))) throw new Error('No app');
  });
  await openForPage(url, 'https://web.example/map');
  expect(openUrl.mock.lastCall).toEqual([opened]);
});
