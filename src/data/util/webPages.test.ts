import * as links from '@/platform/links';

import { openOutside, webViewMap } from './webPages';

test.each([
  ['https://www.example.com/news', true],
  ['HTTP://www.example.com', true],
  [' tel:0312345678', true],
  ['mailto:shop@example.com', true],
  ['tovaku://payment', true],
  ['javascript:alert(document.cookie)', false],
  ['java\nscript:alert(1)', false],
  ['data:text/html,<script>alert(1)</script>', false],
  ['file:///etc/hosts', false],
  ['intent://pay#Intent;scheme=other;end', false],
])('a link %s in a text opens: %s', async (link, opens) => {
  const openUrl = jest.spyOn(links, 'openUrl').mockResolvedValue();
  await openOutside(link);
  expect(openUrl.mock.calls).toEqual(opens ? [[link.trim()]] : []);
  openUrl.mockRestore();
});

test('a search on the map leaves nothing for an iPhone to encode', () => {
  expect(webViewMap('べる', '新宿 店')).toMatch(
    /query=%E3%81%B9%E3%82%8B\+%E6%96%B0%E5%AE%BF%20%E5%BA%97$/,
  );
});
