import { regionAround } from './mapRegion';

test('the region holds all points and leaves the lower part to the cards', () => {
  const region = regionAround([
    { latitude: 34.7, longitude: 135.5 },
    { latitude: 34.6, longitude: 135.4 },
  ]);
  expect(region.latitudeDelta).toBeCloseTo(0.25);
  expect(region.longitudeDelta).toBeCloseTo(0.2);
  expect(region.latitude).toBeCloseTo(34.5875);
  expect(region.longitude).toBeCloseTo(135.45);
});

test('one point is shown with what lies around it', () => {
  const point = { latitude: 34.7, longitude: 135.5 };
  const region = regionAround([point]);
  expect(region).toMatchObject({ latitudeDelta: 0.01, longitudeDelta: 0.01, longitude: 135.5 });
  expect(Math.abs(region.latitude - point.latitude)).toBeLessThan(0.005);
});
