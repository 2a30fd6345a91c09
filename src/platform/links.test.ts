import type * as Browser from './links.web';

test('in the browser no address runs in our own page', async () => {
  const open = jest.fn();
  const assign = jest.fn();
  const location = { href: 'https://app.example/', assign };
  Object.assign(globalThis, { open, location, window: globalThis });
  const { openUrl } = jest.requireActual<typeof Browser>('./links.web');
  const refused = ['javascript:alert(1)', ' java\nscript:alert(1)', 'DATA:text/html,x', 'blob:x'];
  for (const url of [...refused, 'https://web.example/a', 'tel:0312345678']) await openUrl(url);
  expect(open.mock.calls).toEqual([['https://web.example/a', '_blank', 'noopener']]);
  expect(assign.mock.calls).toEqual([['tel:0312345678']]);
});
