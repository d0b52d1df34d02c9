/** @jest-environment node */
import { KvApi } from '#/core/api/KvApi';
import { sendAnalytics } from '#/platform/analytics';
import { createServer } from '../../server/createServer';
import { configureApi } from './startup';

jest.mock('#/platform/analytics', () => ({ sendAnalytics: jest.fn() }));

test('a slow call is reported as slow, also when its answer is a refusal', async () => {
  const server = await createServer();
  configureApi();
  KvApi.configure(`localhost:${server.port}`);
  server.refuse('getBranchesList', { code: 'busy', message: 'Попробуйте позже' });
  let now = 0;
  // Each reading of the clock comes 31 s after the last, so a call timed by two readings seems to
  // take at least that long without any waiting.
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => {
    now += 31_000;
    return now;
  });
  await expect(KvApi.getBranchesList()).rejects.toMatchObject({ errorCode: 'busy' });
  clock.mockRestore();
  // Lets reports that are sent just after the rejection arrive before they are counted.
  await new Promise(setImmediate);
  const names = jest.mocked(sendAnalytics).mock.calls.map(([name]) => name);
  // Sorted, since the order of the two is not under test.
  expect(names.sort()).toEqual(['server_error', 'server_response']);
  await server.close();
});
