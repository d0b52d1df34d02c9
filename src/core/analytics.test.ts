/*
 * Checks what reaches the analytics platform, with the sending function replaced by a mock whose
 * recorded calls are the only evidence.
 */
import { sendAnalytics } from '#/platform/analytics';
import { EventsService, logTheServerError } from './analytics';
import { Response } from './api/Response';

jest.mock('#/platform/analytics', () => ({ sendAnalytics: jest.fn() }));

const sent = jest.mocked(sendAnalytics).mock.calls;

beforeEach(() => {
  // Emptied in place because `sent` refers to the mock's own array; `mockClear` would give the
  // mock a new one and leave `sent` stale.
  sent.length = 0;
});

// The first end has no start and the last finds it already used, so neither sends. The default
// account '1,2' wins over '7' because defaults are spread later.
test('a timed event is sent once, with its last start and the facts about the customer', () => {
  EventsService.setDefaultParams({ account: '1,2' });
  EventsService.sendEndedEvent('auth', { result: true });
  EventsService.setStartEvent('auth', { actionId: 'Lg' });
  EventsService.setStartEvent('auth', { actionId: 'LgPin' });
  EventsService.sendEndedEvent('auth', { result: true, account: '7' });
  EventsService.sendEndedEvent('auth', { result: true });
  expect(sent).toEqual([
    ['auth', expect.objectContaining({ actionId: 'LgPin', result: true, account: '1,2' })],
  ]);
});

test('the report of a failed call keeps its secrets back, however deep they lie', async () => {
  const failure = Response.httpError({ status: 500, data: { content: { token: 'secret' } } });
  const body = { login: 'known', code: 'secret', user: { new_password: 'secret' } };
  await logTheServerError('Server error', failure, { body });
  const report = JSON.stringify(sent);
  expect(report).toContain('known');
  expect(report).not.toContain('secret');
});

// Neither `message` nor `login` is a secret member name, so only the address keeps these bodies
// out.
test.each([
  ['writes about himself', 'ticket/create', { message: 'Паспорт 1234' }],
  ['signs in with', 'auth/login', { login: '+79001112233' }],
])('what a customer %s is not reported', async (_, path, body) => {
  const address = `https://example.com/api/v1/${path}`;
  await logTheServerError('Server error', Response.noResponse(), { address, body });
  // Proves that a report went out; otherwise the check below would pass on an empty list.
  expect(JSON.stringify(sent)).toContain('no_response');
  for (const fact of Object.values(body)) expect(JSON.stringify(sent)).not.toContain(fact);
});
