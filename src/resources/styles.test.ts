import { createDynamicStyle, createDynamicValue, useDynamicStyleSheet } from './styles';

const sheet = createDynamicStyle({
  card: {
    padding: 4,
    backgroundColor: createDynamicValue('#fff', '#141A25'),
    shadowOffset: { width: 0, height: 2 },
  },
});

test.each([
  ['dark', '#141A25'],
  ['light', '#fff'],
  ['sepia', '#fff'],
  ['', '#fff'],
  [undefined, '#fff'],
])('the theme %p has the background %s', (theme, backgroundColor) => {
  const { card } = useDynamicStyleSheet(sheet, theme);
  expect(card).toEqual({ padding: 4, backgroundColor, shadowOffset: { width: 0, height: 2 } });
});
