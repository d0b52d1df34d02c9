/*
 * Checks which links lead to a sign-in page and what they hand over, then plays several runs of
 * the application to see when a start link stops acting.
 */
import { startLink } from '#/platform/links';
import { makeDeepLink } from './appLinks';

jest.mock('#/platform/links', () => ({ startLink: jest.fn() }));
jest.mock('#/platform/secureStore', () => {
  const entries = new Map<string, string>();
  return {
    secureStore: {
      get: async (key: string) => entries.get(key) ?? null,
      set: async (key: string, value: string) => entries.set(key, value),
    },
  };
});

// The prefix is compared letter by letter, so a capital R fails, and so does a host that goes on
// after the expected name. An encoded %2B has to come out as a plus.
test.each([
  [
    '/reset/?type=individual&token=a%2Bb&contact=%2B79000000001&branch_code=oren',
    {
      route: 'ResetPassword',
      letter: { type: 'individual', token: 'a+b', contact: '+79000000001', branch_code: 'oren' },
    },
  ],
  ['/registration/simple/', { route: 'EntitySimpleRegister', letter: {} }],
  ['/Reset/?token=a', null],
  ['.example.com/reset/?token=a', null],
])('%s', (rest, expected) => {
  expect(makeDeepLink(`http://localhost${rest}`)).toEqual(expected);
});

test('a link that comes back with every run acts until the customer is in', async () => {
  // Loads appLinks afresh, so its isTaken and taken start as in a new process.
  const run = () => {
    const links = {} as typeof import('./appLinks');
    jest.isolateModules(() => {
      Object.assign(links, jest.requireActual('./appLinks'));
    });
    return links;
  };
  const follow = (token: string) => {
    jest.mocked(startLink).mockResolvedValue(`http://localhost/reset/?token=${token}`);
  };
  follow('old');
  expect(await run().takeStartLink()).not.toBeNull();
  // Both functions must come from the same run, as closeStartLink stores only the link that its
  // own module took.
  const { takeStartLink, closeStartLink } = run();
  expect(await takeStartLink()).not.toBeNull();
  await closeStartLink();
  expect(await run().takeStartLink()).toBeNull();
  follow('new');
  expect(await run().takeStartLink()).not.toBeNull();
});
