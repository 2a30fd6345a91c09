type Metrics = typeof import('./metrics');

/** The metrics are taken when the module loads, so each screen needs a load of its own. */
function onScreen(width: number, height: number, bottom?: number): Metrics {
  let metrics: Metrics | undefined;
  jest.isolateModules(() => {
    jest.doMock('react-native-safe-area-context', () => ({
      initialWindowMetrics: bottom === undefined ? null : { insets: { top: 0, bottom } },
    }));
    const { Dimensions } = jest.requireActual('react-native');
    jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 2, fontScale: 1 });
    metrics = jest.requireActual('./metrics');
  });
  return metrics!;
}

afterEach(() => jest.restoreAllMocks());

test('sizes follow the usable height', () => {
  expect(onScreen(375, 812).scale(16)).toBe(16);
  const phone = onScreen(360, 804, 24);
  expect(phone.scale(10)).toBeCloseTo(9.606, 3);
  expect(phone.horizontalScale(10)).toBeCloseTo(9.6);
  expect(phone.heightPercentageToDP(50)).toBe(390);
  expect(phone.widthPercentageToDP('100%')).toBe(360);
  expect(phone.heightPercentageToDP('4.5%')).toBe(phone.heightPercentageToDP(4.5));
  expect(phone.Dimens.screenHeight).toBe(804);
});

test.each([
  [576, true, true, '16.5%'],
  [577, false, true, '16.5%'],
  [601, false, true, '13.5%'],
  [736, false, true, '13.5%'],
  [1000, false, false, '13.5%'],
  [1001, false, false, '11%'],
])('a height of %i', (height, isSmall, isOlder, margin) => {
  const metrics = onScreen(375, height);
  expect(metrics.checkIsSmallScreen()).toBe(isSmall);
  expect(metrics.checkSmallScreebIP7Plus()).toBe(isOlder);
  expect(metrics.marginTabBarTop()).toBe(margin);
});
