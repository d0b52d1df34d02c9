/*
 * Pins the lookup from accounting code to category, then the fallbacks for a key outside the
 * table: a fixed icon, and a colour computed from the text, which must not drift between runs.
 */
import { serviceCategory, serviceColor, serviceIcon } from './servicePresentation';
import { colors } from './theme';

test.each([
  ['1', 'electricity'],
  ['3', 'hot_water'],
  ['heat_energy', 'hot_water_gkal'],
  ['19_80', 'cold_water'],
  ['07_80', 'hot_water'],
  ['05_10', 'default'],
  ['', 'default'],
])('code %j belongs to %s', (code, category) => {
  expect(serviceCategory(code)).toBe(category);
});

test('a service without a look of its own keeps one colour', () => {
  expect(serviceColor('abc')).toBe('#627801');
  expect(serviceIcon('abc')).toBe('home-roof');
  expect(serviceColor('default')).toBe(colors.OTHERS_SERVICES);
});
