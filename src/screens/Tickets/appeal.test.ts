/*
 * Checks how the applicant's data follow from the profile, the failed attempt and the chosen
 * reason, and which e-mail addresses count as reachable. The functions are pure, so the cases
 * share one user and one occasion and vary them by spreading.
 */
import { applicantFor, newAppeal, type Occasion } from './appeal';
import { answerableEmail, applicantErrors } from './appealChecks';
import { builtInCatalogue } from './builtInCatalogue';

const user = {
  fio: 'Белова Анна',
  contacts: { email: 'anna@example.com', phone: '+79120000001' },
  accounts: [{ id: 11, number: '6300011' }],
};
const occasion: Occasion = { catalogue: { ...builtInCatalogue, user }, isEntity: false };

test('whoever wrote for somebody else writes in their own name once the reason allows no other', () => {
  const forOther = {
    ...newAppeal(occasion, { branches: [] }),
    applicant: 'Другой заявитель' as const,
    phone: '',
  };
  // With a topic's form nothing is overridden, so the other applicant stands.
  expect(applicantFor(forOther, occasion, true)).toEqual({});
  // Without one the profile replaces even the emptied phone, which is why no error is left.
  const own = { ...forOther, ...applicantFor(forOther, occasion, false) };
  expect(own.full_name).toBe('Белова Анна');
  expect(Object.values(applicantErrors(own, occasion, false)).filter(Boolean)).toEqual([]);
});

test('another reason keeps the phone that the profile lacks', () => {
  const contacts = { email: 'anna@example.com' };
  const phoneless = {
    ...occasion,
    catalogue: { ...builtInCatalogue, user: { ...user, contacts } },
  };
  const typed = { ...newAppeal(phoneless, { branches: [] }), phone: '+79120000002' };
  expect(applicantFor(typed, phoneless, false).phone).toBe('+79120000002');
});

test.each([
  ['+7 (912) 000-00-02', '+79120000002'],
  ['6300011', '+79120000001'],
])('after a sign-in with %j the answer goes to %s', (account_number, phone) => {
  // A number that starts with +7 is itself the phone and is stripped of its punctuation; a
  // contract number leaves the attempt's phone in place.
  const attempt = { account_number, phone: '+79120000001' };
  const stranger = { catalogue: builtInCatalogue, isEntity: false, attempt };
  expect(newAppeal(stranger, { branches: [] }).phone).toBe(phone);
});

test.each([
  ['anna@example.ru', true],
  ['anna@[127.0.0.1]', true],
  ['anna@example.r', false],
  ['anna@example.ru1', false],
  ['anna@example', false],
])('an answer can be sent to %j: %s', (email, isPossible) => {
  expect(answerableEmail().passes(email, {})).toBe(isPossible);
});
