/** @jest-environment node */
import { KvApi } from '../src/core/api/KvApi';

import type { UserToken } from '../src/core/api/records';

import { periodOf } from './calendar';

import { createServer, type RunningServer } from './createServer';
import { demoLogins } from './seed';

let server: RunningServer;
let session: UserToken | null;
// The client asks this function for the session, so assigning the variable is enough to sign in,
// switch tokens or sign out.
KvApi.connect({ session: () => session });
const { customers, password } = demoLogins;

beforeEach(async () => {
  // Each test gets its own server with newly seeded state on a free port. The client can be
  // pointed at it only once the port is known.
  server = await createServer();
  KvApi.configure(`localhost:${server.port}`);
  session = null;
});
afterEach(() => server.close());

async function signIn({ login }: { login: string }) {
  // Storing the user is what makes the calls that follow carry a token.
  const { content } = await KvApi.login({ login_type: 'account', login, password });
  session = content.user as UserToken;
  return session;
}

test('a refresh token works once and replaces the expired access token', async () => {
  const { refresh_token = '' } = await signIn(customers.household);
  server.expireTokens();
  // The old token is still in the session here, so this call shows that it no longer counts.
  await expect(KvApi.getObjectsList()).rejects.toMatchObject({ reply: { status: 401 } });

  const { content } = await KvApi.refreshToken({ refresh_token });
  // From here on the client sends the new token; without this line the list below would be refused
  // again.
  session = content;
  expect((await KvApi.getObjectsList()).content.objects).toHaveLength(3);
  // The refresh token was used up by the first exchange, so the same one must now fail.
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
  // The refusal ordered above is still in force. A broken connection takes precedence over it, so
  // the client sees no answer at all.
  server.drop('getBranchesList');
  await expect(KvApi.getBranchesList()).rejects.toMatchObject({ errorCode: 'no_response' });
  // Ends both the refusal and the broken connection, as they are kept together for the operation.
  server.clear('getBranchesList');
  expect((await KvApi.getBranchesList()).content.branches).not.toHaveLength(0);
  // The refused and the dropped call count too, since a call is noted before its fate is decided.
  expect(server.requests).toHaveLength(3);
});

/**
 * Plays the customer who agrees on the bank page. The default only satisfies the type, as an
 * answer may lack the address.
 */
const payAt = (url = '') => fetch(url, { method: 'POST', body: 'agree' });

test('a paid debt is gone once the customer agreed on the bank page', async () => {
  await signIn(customers.oneAccount);
  const [place] = (await KvApi.getObjectsList()).content.objects;
  const { id: account_id = '', balance = 0 } = place?.accounts[0] ?? {};
  // Guards the test itself: with nothing owed, the zero balance at the end would prove nothing.
  expect(balance).toBeGreaterThan(0);

  const { content } = await KvApi.initPaymentByAmount({
    payment_method: 'credit-card',
    account_id,
    amount: balance,
  });
  const transaction_id = content.transaction_id ?? '';
  // Starting a payment changes no debt yet; the status moves on only after the bank page was
  // answered.
  expect((await KvApi.getPaymentStatus({ transaction_id })).content.status).toBe('new');

  await payAt(content.url);
  expect((await KvApi.getPaymentStatus({ transaction_id })).content.status).toBe('registered');
  expect((await KvApi.getAccountBalance({ account_id })).content.balance).toMatchObject({
    balance: 0,
    formatted_balance: '0,00',
  });
});

/**
 * Signs in as an organization and returns the pair of ids that the contract calls take, ready to
 * be spread into their parameters.
 */
async function enterOrganization() {
  const { login } = customers.organization;
  const { user } = (await KvApi.loginEntity({ login_type: 'login', login, password })).content;
  session = user as UserToken;
  const [organization] = (await KvApi.getOrganizations()).content.organizations;
  return {
    organization_id: organization?.id ?? '',
    account_id: organization?.accounts[0]?.id ?? '',
  };
}

test('a payment of a contract closes the chosen document first, then the oldest', async () => {
  const contract = await enterOrganization();
  // A function, because the documents are read once before the payment and again after it.
  const openDocuments = async () =>
    (await KvApi.getEntityAccountBalance(contract)).content.periods[1]?.last?.docs ?? [];
  const [older, newer] = await openDocuments();

  // The amount covers the newer document in full, and the remainder goes to the older one. The
  // debts must come to 36,100.47 + 31,100 = 67,200.47 beforehand for the last check to hold.
  const { content } = await KvApi.initEntityPayment({
    ...contract,
    payment_method: 'credit-card',
    amount: 36_100.47,
    description: [],
    fin_docs: [{ id: newer?.id ?? '', name: '', amount: newer?.debt ?? 0 }],
  });
  await payAt(content.url);
  // Matching against a list of one also proves that the newer document has gone, because the
  // lengths must agree.
  expect(await openDocuments()).toMatchObject([{ id: older?.id, debt: 31_100 }]);
});

test('two years of bills and payments add up, also around a missed payment', async () => {
  await signIn(customers.household);
  const [place] = (await KvApi.getObjectsList()).content.objects;
  // A window far wider than the history, so that nothing is cut off at either end.
  const history = {
    account_id: place?.accounts[0]?.id ?? '',
    period_from: '01.2000',
    period_to: '12.2999',
  };
  const { accruals } = (await KvApi.getAccrualsStatistics(history)).content;
  const { payments } = (await KvApi.getPaymentsStatistics(history)).content;
  expect(accruals.length).toBeGreaterThan(24);

  // Cuts the day off, so "12.10.2025" becomes "10.2025" and can be compared with a period.
  const paidMonths = payments.map(({ created_at }) => created_at.slice(3));
  const missed = accruals.filter(({ period }) => !paidMonths.includes(period));
  // Exactly one month has a bill but no payment; the sums below must hold across that gap as well.
  expect(missed).toHaveLength(1);

  accruals.forEach(({ services = [] }, ago) => {
    services.forEach((service, place) => {
      const { start_balance = 0, accrued = 0, recalculation = 0, penalty = 0, payed = 0 } = service;
      const end = start_balance + accrued + recalculation + penalty - payed;
      // Sums in roubles are fractions, so adding them can leave a tiny error that an exact
      // comparison would reject.
      expect(service.end_balance).toBeCloseTo(end);
      // Accruals come newest first, so the following month has the lower index. The newest has
      // none and is skipped. "place" here is the position of the service in the list.
      const next = accruals[ago - 1]?.services?.[place];
      if (next) expect(next.start_balance).toBe(service.end_balance);
    });
  });
});

test("a household's balance begins with what its accruals name", async () => {
  await signIn(customers.household);
  for (const { accounts } of (await KvApi.getObjectsList()).content.objects) {
    for (const { id } of accounts) {
      const { balance } = (await KvApi.getAccountBalance({ account_id: id })).content;
      const { accruals } = (await KvApi.getAccountAccruals({ account_id: id })).content;
      // The order counts too: both answers must list the services in the same sequence.
      expect(balance?.services.map(({ end_balance }) => end_balance)).toEqual(
        accruals?.services?.map(({ start_balance }) => start_balance),
      );
    }
  }
});

test("a contract's balance and history name the same payments", async () => {
  const contract = await enterOrganization();
  const [month] = (await KvApi.getEntityAccountBalance(contract)).content.periods;
  // Both ends name the same month, which limits the history to last month.
  const window = { period_from: periodOf(1), period_to: periodOf(1) };
  const { payments } = (
    await KvApi.getEntityPaymentsStatistics({ ...contract, ...window, source: null })
  ).content;
  const factsOf = (paid: { date: string; amount_formatted?: string }[] = []) =>
    paid.map(({ date, amount_formatted }) => `${date} ${amount_formatted}`);
  // Two empty lists would be equal, so there must be something to compare.
  expect(payments).not.toHaveLength(0);
  expect(factsOf(month?.payments)).toEqual(factsOf(payments));
});

test('documents of past years can be downloaded like the latest ones', async () => {
  const window = { period_from: '01.2000', period_to: '12.2999' };
  const contract = await enterOrganization();
  const { content } = await KvApi.getEntityAccrualsStatistics({ ...contract, ...window });
  // The list runs from the newest month to the oldest, so the last entry is the oldest one.
  const oldest = content.accruals_mobile.at(-1)?.docs?.[0];
  const report = await KvApi.getReport({ doc_type: 'zsf', doc_id: oldest?.id ?? '' });
  expect(report.content.link).toContain('/documents/');
});

test('a file for an appeal is kept', async () => {
  const picture = { uri: 'data:image/png;base64,AAAA', name: 'a.png', type: 'image/png' };
  const { files } = (await KvApi.uploadTicketFiles(picture)).content;
  // The server runs in this process, so its state can be read directly. The id in the answer must
  // be the key under which the file was stored.
  expect([...server.state.files.keys()]).toEqual(files.map(({ id }) => id));
});

test('readings show up in the next answers, and too low ones are refused by zone', async () => {
  await signIn(customers.oneAccount);
  const [place] = (await KvApi.getObjectsList()).content.objects;
  const account_id = place?.accounts[0]?.id ?? '';
  const meter = async () =>
    Object.values((await KvApi.getMeterDeviceList({ account_id })).content.meters)[0];
  const { id: meter_id = '', accepted } = (await meter()) ?? {};
  // Built on the accepted reading, so the value is high enough whatever the seed holds.
  const t1 = Number(accepted?.t1?.value) + 100;

  // Only the second zone is too low, and the error must name that zone alone.
  await expect(
    KvApi.sendMeterDeviceMetrics({ account_id, meter_id, t1, t2: 1 }),
  ).rejects.toMatchObject({
    errorCode: 'validation_error',
    errorData: { t2: [expect.any(String)] },
  });

  // A reading equal to the accepted one passes, which is the case of a month without use in that
  // zone.
  await KvApi.sendMeterDeviceMetrics({ account_id, meter_id, t1, t2: accepted?.t2?.value });
  expect(await meter()).toMatchObject({ status: 'sent', current: { t1: { value: t1 } } });
  expect((await KvApi.getObjectsList()).content.objects[0]?.accounts[0]?.all_meters_sent).toBe(
    true,
  );
});
