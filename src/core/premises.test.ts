/*
 * Checks how premises records become form texts, and how typed counts and areas are examined.
 */
import { livingSpaceError, premisesData, typedCount } from './premises';

test('what the company does not know is empty in a form; areas have three decimals', () => {
  expect(
    premisesData({
      prescribed_number: '-',
      living_number: 0,
      total_space: 45.5,
      living_space: '-',
      owners_number: null as never,
      cooking_type: '-',
    }),
  ).toEqual({
    prescribed_number: '',
    living_number: '0',
    owners_number: '',
    total_space: '45.500',
    living_space: '',
    common_space: '',
    cooking_type: '-',
  });
});

// The letter in the last row is dropped, not read as an end; a lone zero counts as a leading one
// and leaves nothing.
test.each([
  ['007', '7'],
  ['0', ''],
  ['1а0', '10'],
])('%j people are %j', (typed, shown) => {
  expect(typedCount(typed)).toBe(shown);
});

// Areas compare as numbers: as texts, "9" would exceed "50". An empty total gives no error.
test.each([
  ['60.500', '50', true],
  ['50.000', '50', false],
  ['9', '50', false],
  ['60', '', false],
])('a living area of %s in %s', (living_space, total_space, isWrong) => {
  const data = { ...premisesData({}), living_space, total_space };
  expect(!!livingSpaceError(data)).toBe(isWrong);
});
