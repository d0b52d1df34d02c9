/*
 * Checks which offers pass the filter and in what order they come out. The first test overrides
 * one field of an offer in the table's rows, runs it alone against a customer and expects one
 * offer or none. The second looks at sorting.
 */
import type { PartnerOffer } from '#/core/api/records';
import { offersFor } from './partnerOffers';

const offer = (change: Partial<PartnerOffer>): PartnerOffer => ({
  channel: 'mobile',
  images: { imageSize: 'small' },
  location: [{ branch: 'north' }],
  sort: 0,
  url: '',
  ...change,
});
const resident = { branch: 'north', objects: [{ address: 'г. Заречный, ул. Новая, д. 1' }] };
/**
 * Without an address a town cannot be ruled out, so the region alone decides: the offer for
 * Приозерск is still shown.
 */
const newcomer = { branch: 'north', objects: [] };
const there = { branch: 'north', city: 'Заречный' };
const elsewhere = { branch: 'north', city: 'Приозерск' };

test.each<[string, Partial<PartnerOffer>, typeof resident, boolean]>([
  ['for the site', { channel: 'Web' }, resident, false],
  ['in another size', { images: { imageSize: 'big' } }, resident, false],
  ['of another region', { location: [{ branch: 'south' }] }, resident, false],
  ['without a place', { location: undefined }, resident, false],
  ['of the town', { location: [there] }, resident, true],
  ['of another town', { location: [elsewhere] }, resident, false],
  [
    'of another town and everywhere',
    { location: [elsewhere, { branch: 'north' }] },
    resident,
    true,
  ],
  ['of a town, for a customer without addresses', { location: [elsewhere] }, newcomer, true],
])('an offer %s', (_, change, customer, isShown) => {
  expect(offersFor([offer(change)], customer)).toHaveLength(isShown ? 1 : 0);
});

test('offers stand in their own order', () => {
  const offers = [3, 1, 2].map((sort) => offer({ sort }));
  expect(offersFor(offers, resident).map(({ sort }) => sort)).toEqual([1, 2, 3]);
  // The caller's array must keep 3 in front. Sorting works in place, so it has to be done on the
  // new array that the filter makes.
  expect(offers[0]?.sort).toBe(3);
});
