import {
  focusedPath,
  openEnd,
  openPath,
  pathTo,
  wayToForm,
  type OpenOptions,
  type PlaceState,
} from './paths';

type Step = [path: string[], params?: object, options?: OpenOptions];

const walkOn = (from: PlaceState, ...steps: Step[]) =>
  steps.reduce(
    (state, [path, params, options]) => openPath(state, path, params, options) ?? state,
    from,
  );
const walk = (...steps: Step[]) =>
  walkOn({ routes: [{ name: 'BottomTabs', key: 'tabs' }] }, ...steps);

const home = ['BottomTabs', 'TopScreen'];
/** Names of all screens, also those below others: what the back key leads over. */
const names = (state: PlaceState | undefined): unknown[] =>
  (state?.routes ?? []).map((route) =>
    route.state ? [route.name, names(route.state)] : route.name,
  );

test('there is one set of tabs, and one first screen in each', () => {
  const state = walk([[...home, 'ProfileScreen']], [['LoginScreen']], [home]);
  expect(names(state)).toEqual([['BottomTabs', [['TopScreen', ['TopScreen']]]]]);
  expect(state.routes[0].key).toBe('tabs');
});

test('two openings before the screens are drawn both count', () => {
  const state = walk([[...home, 'ProfileScreen']], [[...home, 'BuyItemScreen']]);
  expect(names(state)).toEqual([
    ['BottomTabs', [['TopScreen', ['TopScreen', 'ProfileScreen', 'BuyItemScreen']]]],
  ]);
});

test('a tab of the home screen opens on the home screen, with its parameters', () => {
  const state = walk([[...home, 'ProfileScreen']], [[...home, 'CouponTab'], { qr: 1 }]);
  expect(focusedPath(state)).toEqual([...home, 'TopScreen', 'CouponTab']);
  const [screen] = state.routes[0].state!.routes[0].state!.routes;
  expect(screen.state!.routes[0].params).toEqual({ qr: 1 });
});

test.each<[string, OpenOptions, string[]]>([
  ['another copy', { push: true }, ['WebViewScreen', 'LoginScreen', 'LoginScreen']],
  ['the one in front', {}, ['WebViewScreen', 'LoginScreen']],
  ['in place of the one in front', { replace: true }, ['WebViewScreen', 'LoginScreen']],
])('opening a screen again: %s', (_, options, above) => {
  const state = walk(
    [['WebViewScreen']],
    [['LoginScreen'], { a: 1 }],
    [['LoginScreen'], { b: 2 }, options],
  );
  expect(names(state).slice(1)).toEqual(above);
  expect(state.routes[state.routes.length - 1].params).toEqual({ b: 2 });
});

test.each<[string, Step[], unknown[]]>([
  ['only the tabs lie', [], ['BottomTabs', [['TopScreen', ['TopScreen']]]]],
  [
    'what was opened since then stays',
    [[['NotifiNewScreen']]],
    ['BottomTabs', [['TopScreen', ['TopScreen']]], 'NotifiNewScreen'],
  ],
  [
    'what was opened in the tab since then stays',
    [[[...home, 'ProfileScreen']]],
    ['BottomTabs', [['TopScreen', ['TopScreen', 'ProfileScreen']]]],
  ],
  [
    'the screens before it go also where the customer has gone back to them',
    [[['MenuShop'], undefined, { pop: true }]],
    ['BottomTabs', [['TopScreen', ['TopScreen']]]],
  ],
  [
    'a form that was opened for something else stays',
    [[['ConfirmBooking'], { a: 2 }]],
    ['BottomTabs', [['TopScreen', ['TopScreen']]], 'ConfirmBooking'],
  ],
])('below the end of a form: %s', (_, since, [tabs, within, ...above]) => {
  const filled = walk(
    [[...home, 'WeekCalendarTopScreen']],
    [['MenuShop']],
    [['ConfirmBooking'], { a: 1 }],
  );
  const ended = openEnd(walkOn(filled, ...since), wayToForm(filled), 'CompleteBooking');
  expect(names(ended)).toEqual([[tabs, within], ...above, 'CompleteBooking']);
});

test('going back to a screen removes what lies above it and can merge parameters', () => {
  const state = walk(
    [['WebViewScreen'], { a: 1 }],
    [['LoginScreen']],
    [['WebViewScreen'], { b: 2 }, { pop: true, merge: true }],
  );
  expect(names(state)).toEqual(['BottomTabs', 'WebViewScreen']);
  expect(state.routes[1].params).toEqual({ a: 1, b: 2 });
});

test.each<[string, string[] | undefined, string[][]]>([
  ['WeekCalendarTopScreen', [...home, 'WeekCalendarTopScreen'], [home]],
  ['WeekCalendarTopScreen', ['WeekCalendarTopScreen'], [['BottomTabs', 'ChatListScreen']]],
  ['ProfileScreen', [...home, 'ProfileScreen'], [['ConfirmBooking']]],
  [
    'PastTreatmentDetailsScreen',
    ['BottomTabs', 'HistoryBookingScreen', 'PastTreatmentDetailsScreen'],
    [],
  ],
  ['CouponTab', [...home, 'CouponTab'], [['ConfirmBooking']]],
  ['NoSuchScreen', undefined, []],
])('%s is found at %j', (name, path, before) => {
  expect(pathTo(walk(...before.map((each): Step => [each])), name)).toEqual(path);
});

test('the search tab is found under either of its names', () => {
  const tabs = {
    routeNames: ['TopScreen', 'SearchShopsTabScreen'],
    routes: [{ name: 'TopScreen' }],
  };
  const state = openPath({ routes: [{ name: 'BottomTabs', state: tabs }] }, [
    'BottomTabs',
    'SearchScreen',
  ]);
  expect(focusedPath(state)).toEqual([
    'BottomTabs',
    'SearchShopsTabScreen',
    'SearchShopsTabScreen',
  ]);
});
