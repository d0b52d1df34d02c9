/*
 * Runs one sample against answers that are null, of another kind or keyed differently, and
 * compares the completed value as a whole.
 */
import { madeWhole } from './madeWhole';

/**
 * Holds a text, a list, records by id and an optional member. The empty `accounts` says nothing of
 * its items, yet nulls are still dropped: `[null, 5]` becomes `[5]`.
 */
const sample = {
  title: '',
  objects: [{ accounts: [] }],
  rooms: { '*': { name: '' } },
  'balance?': { services: [] },
};
/**
 * What the sample makes of nothing: `balance` is absent because its name ends in `?`, and the list
 * and the records by id get no members.
 */
const empty = { title: '', objects: [], rooms: {} };

test.each<[string, unknown, unknown]>([
  ['nothing', null, empty],
  ['a list in place of the record', [], empty],
  [
    'null in place of all',
    { title: null, objects: null, rooms: null, balance: null },
    { ...empty, balance: null },
  ],
  [
    'null among items',
    { objects: [{ id: 1 }, null], rooms: { hall: null, bath: {} } },
    { title: '', objects: [{ id: 1, accounts: [] }], rooms: { bath: { name: '' } } },
  ],
  [
    'a list by id',
    { objects: { 7: { accounts: [null, 5] } } },
    { ...empty, objects: [{ accounts: [5] }] },
  ],
  [
    'records by id as a list',
    { rooms: [{ id: 7, name: 'hall' }, null, { id: 'b' }] },
    { ...empty, rooms: { 7: { id: 7, name: 'hall' }, b: { id: 'b', name: '' } } },
  ],
  [
    'a number and a record in place of texts',
    { title: 12, rooms: { hall: { name: {} } } },
    { title: '12', objects: [], rooms: { hall: { name: '' } } },
  ],
  [
    'members beyond the sample',
    { balance: { sum: 3 }, more: { lines: [null, 0], none: null } },
    { ...empty, balance: { sum: 3, services: [] }, more: { lines: [0], none: null } },
  ],
])('%s', (_, value, expected) => {
  expect(madeWhole(sample, value)).toEqual(expected);
});
