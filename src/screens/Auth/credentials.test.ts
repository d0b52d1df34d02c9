/*
 * Checks in two tables how a typed login is sent and which remembered sign-ins may belong to a
 * contact.
 */
import { credentialsOf, isPossiblyOf } from './credentials';

// A leading 8 becomes +7 and the punctuation stays. Accounts, e-mails and the ten-digit login pass
// unchanged.
test.each([
  ['contact', '89121234567', '+79121234567'],
  ['login', '8 (912) 123-45-67', '+7 (912) 123-45-67'],
  ['account', '89121234567', '89121234567'],
  ['contact', '89121234567@example.com', '89121234567@example.com'],
  ['login', '8601000001', '8601000001'],
])('the login of type %s typed as %s is sent as %s', (type, login, sent) => {
  expect(credentialsOf({ type, login, password: '' }).login).toBe(sent);
});

test.each([
  ['+79121234567', 'individual', '89121234567', true],
  ['+79121234567', 'individual', '+79120000000', false],
  ['+79121234567', 'individual', 'anna@example.com', false],
  ['Anna@example.com', 'individual', 'anna@example.com', true],
  ['630012004571', 'individual', 'anna@example.com', true],
  ['630012004571', 'entity', 'anna@example.com', false],
] as const)('%s may belong to the %s customer behind %s: %s', (login, kind, contact, expected) => {
  // The account is always an individual's, so the last row fails on the type although its number
  // alone wouldn't rule it out.
  const account = { type: 'account', login, password: '', clientType: 'individual' } as const;
  expect(isPossiblyOf(account, kind, contact)).toBe(expected);
});
