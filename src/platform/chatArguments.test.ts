/*
 * Compares the whole flat list that chatArguments returns: the view's tag, the two identifiers,
 * ten account numbers, ten regions and the client type. A value that moved by one place would fail
 * here.
 */
import { chatArguments } from './chatArguments';

const chat = { showcaseId: 77, clientId: 'crm-1' };
const none = Array(10).fill('');

test('ten accounts at most are named, with the regions as the contact centre knows them', () => {
  const branches = ['ulyanov', 'novgorod', 'chuvashia', 'oren', '', undefined];
  // Two accounts more than fit. From the fifth on the branch is empty or undefined, so six of the
  // ten regions are 'common'.
  const accounts = Array.from({ length: 12 }, (_, index) => ({
    number: `${index}`,
    branch: branches[index] ?? undefined,
  }));
  expect(chatArguments(5, { ...chat, accounts, clientType: 'individual' })).toEqual([
    5,
    77,
    'crm-1',
    ...['0', '1', '2', '3', '4', '5', '6', '7', '8', '9'],
    ...['ulyanovsk', 'nnovgorod', 'chuvi', 'oren', ...Array(6).fill('common')],
    'individual',
  ]);
});

test('places without an account stay empty', () => {
  expect(chatArguments(5, { ...chat, accounts: [], clientType: 'entity' })).toEqual([
    5,
    77,
    'crm-1',
    ...none,
    ...none,
    'entity',
  ]);
});
