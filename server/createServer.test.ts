/** @jest-environment node */
import { KvApi } from '#/core/api/KvApi';
import { createServer, type RunningServer } from './createServer';
import { demoLogins } from './seed';

let server: RunningServer;
const { customers, password } = demoLogins;

beforeEach(async () => {
  server = await createServer();
  KvApi.configure(`localhost:${server.port}`);
  KvApi.setToken(null, null);
});
afterEach(() => server.close());

async function signIn({ login }: { login: string }) {
  const { content } = await KvApi.login({ login_type: 'account', login, password });
  KvApi.setToken(content.user.token_type, content.user.access_token);
  return content.user;
}

test('a refresh token works once and replaces the expired access token', async () => {
  const { refresh_token = '' } = await signIn(customers.household);
  server.expireTokens();
  await expect(KvApi.getObjectsList()).rejects.toMatchObject({ reply: { status: 401 } });

  const { content } = await KvApi.refreshToken({ refresh_token });
  KvApi.setToken(content.token_type, content.access_token);
  expect((await KvApi.getObjectsList()).content.objects).toHaveLength(3);
  await expect(KvApi.refreshToken({ refresh_token })).rejects.toMatchObject({
    reply: { status: 401 },
  });
});

test('an operation refuses, breaks the connection and recovers as ordered', async () => {
  server.refuse('getBranchesList', { code: 'closed', message: 'Закрыто' });
  await expect(KvApi.getBranchesList()).rejects.toMatchObject({
    errorCode: 'closed',
    errorMessage: 'Закрыто',
  });
  server.drop('getBranchesList');
  await expect(KvApi.getBranchesList()).rejects.toMatchObject({ errorCode: 'no_response' });
  server.clear('getBranchesList');
  expect((await KvApi.getBranchesList()).content.branches).not.toHaveLength(0);
  expect(server.requests).toHaveLength(3);
});
