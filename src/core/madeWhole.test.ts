import { madeWhole } from './madeWhole';

const sample = { objects: [{ accounts: [] }], rooms: {}, 'balance?': { services: [] } };

test.each<[unknown, unknown]>([
  [null, { objects: [], rooms: {} }],
  [
    { objects: [{ id: 1 }, null, { id: 2, accounts: null }], rooms: [], balance: null },
    {
      objects: [
        { id: 1, accounts: [] },
        { id: 2, accounts: [] },
      ],
      rooms: {},
      balance: null,
    },
  ],
  [
    {
      objects: { 7: { accounts: [null, 5] } },
      rooms: { hall: null },
      balance: { sum: 3 },
      more: 0,
    },
    {
      objects: [{ accounts: [5] }],
      rooms: { hall: null },
      balance: { sum: 3, services: [] },
      more: 0,
    },
  ],
])('%j', (value, expected) => {
  expect(madeWhole(sample, value)).toEqual(expected);
});
