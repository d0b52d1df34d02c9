/*
 * Checks how the region shrinks and shifts with the sheet, and which offices become points.
 */
import { pointsOf, regionUnder } from './officesModel';

const region = { latitude: 50, longitude: 40, latitudeDelta: 0.08, longitudeDelta: 0.04 };

// At 0.51 half of the first stretch is done: the latitude drops by 0.08 × 0.06875 = 0.0055 and the
// spans shrink to 0.9. The 0.9 row checks that progress is clamped at zero.
test.each([
  ['closed', 0.62, 50, 0.08, 0.04],
  ['below its place', 0.9, 50, 0.08, 0.04],
  ['on its way', 0.51, 49.9945, 0.072, 0.036],
  ['half open', 0.4, 49.989, 0.064, 0.032],
  ['open', 0.1, 49.985, 0.064, 0.032],
])('under a sheet that is %s', (_, top, latitude, latitudeDelta, longitudeDelta) => {
  const shown = regionUnder(region, top);
  expect(shown.longitude).toBe(40);
  expect(shown.latitude).toBeCloseTo(latitude, 6);
  expect(shown.latitudeDelta).toBeCloseTo(latitudeDelta, 6);
  expect(shown.longitudeDelta).toBeCloseTo(longitudeDelta, 6);
});

test('an office without a place has no mark on the map', () => {
  const office = { address: 'ул. Садовая', features: [] };
  const offices = [
    { ...office, id: 1, lat: '53.195', lon: '50.101' },
    { ...office, id: 2, lat: '', lon: '' },
    { ...office, id: 3, lat: 'нет', lon: 50 },
  ];
  // An empty string converts to 0 and a word to NaN; both are falsy, so both offices drop out.
  expect(pointsOf(offices).map(({ id }) => id)).toEqual(['1']);
});
