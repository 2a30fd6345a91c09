import * as links from '@/platform/links';

import { openOutside } from './webPages';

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
