/*
 * Runs `passwordChanged('new')` through the reducer on hand-built states and compares both places
 * that hold a password, the current sign-in and the list.
 */
import { passwordChanged, type SavedUserAccount, user } from './user';

const account = (login: string, password: string) =>
  ({ type: 'contact', login, password, clientType: 'individual' }) satisfies SavedUserAccount;
const [me, other] = [account('me', 'old'), account('other', 'theirs')];
const renewed = account('me', 'new');
/**
 * An empty password is falsy, so the reducer hands this account back untouched.
 */
const unsaved = account('me', '');

test.each([
  ['saved', me, [me, other], renewed, [renewed, other]],
  ['taken over without a list', me, [], renewed, []],
  ['not saved', unsaved, [other], unsaved, [other]],
])(
  'a new password is remembered like the former one: %s',
  (_, current, list, nextCurrent, nextList) => {
    const state = {
      token: null,
      clientType: null,
      owner: 0,
      accounts: list,
      currentAccount: current,
    };
    // Arrays must match in length here, so an entry wrongly added to the empty list fails.
    expect(user(state, passwordChanged('new'))).toMatchObject({
      currentAccount: nextCurrent,
      accounts: nextList,
    });
  },
);
