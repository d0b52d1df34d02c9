/** @jest-environment node */
import { KvApi } from '#/core/api/KvApi';
import { customerLeft, letIn, signedIn } from '#/store/session';
import { store } from '#/store/store';
import { periodOf } from '../../../server/calendar';
import { createServer, type RunningServer } from '../../../server/createServer';
import { demoLogins } from '../../../server/seed';
import { accountFetchObjects } from './account';
import {
  changeAutoPaymentNotices,
  fetchSubscriptions,
  removeAutopayment,
  setAutoPaymentCardInfo,
  turnAutoPayment,
} from './accountSubscriptions';
import { authorize, verifyOldLkPhoneData } from './auth';
import { fetchPartnersPromotions, fetchPromotions, setClientType } from './main';
import {
  fetchMainData,
  fetchProfile,
  getGreenEnergyList,
  saveProfile,
  toggleShowNps,
  uploadAvatar,
} from './profile';
import { fetchAuthContactsPageData, setMainContact, verifyContact } from './profileContacts';
import {
  fetchAccounts,
  fetchEntityAccountsInfo,
  fetchMeterDevices,
  fetchObjects,
  fetchServices,
  getProviders,
} from './settings';
import { getMetersStatistics } from './statistics';

const { password, code, customers } = demoLogins;
const { dispatch, getState } = store;

let server: RunningServer;

/**
 * Signs in without loading any accounts. `authorize` may resolve with null, and the session is
 * then begun without a token.
 */
async function enter({ kind, login }: (typeof customers)[keyof typeof customers]) {
  dispatch(setClientType(kind));
  const login_type = kind === 'entity' ? 'login' : 'contact';
  const token = await dispatch(authorize({ login, password, login_type }));
  dispatch(signedIn({ token: token, account: null }));
}

// The store outlives the single test, so each one starts with a new server and with the former
// customer's data removed.
beforeEach(async () => {
  server = await createServer();
  KvApi.configure(`localhost:${server.port}`);
  dispatch(customerLeft());
});

afterEach(() => server.close());

test('an old account is let in only after its phone has been confirmed', async () => {
  await enter(customers.oldCabinet);
  // The server wanted the phone confirmed and gave no token, so `authorize` returned null and kept
  // the credentials for the second step.
  expect(getState().user.token).toBeNull();

  const credentials = getState().auth.needVerifyPhoneData;
  if (!credentials) throw new Error('The sign-in to confirm has not been kept');
  const phone = '9000000005';
  // The confirmation sends the kept login and password again, together with the phone and the
  // code.
  const data = { ...credentials, phone, verify_code: code };
  const token = await dispatch(verifyOldLkPhoneData(data));
  expect(token).toMatchObject({ token_type: 'Bearer' });

  dispatch(signedIn({ token, account: null }));
  dispatch(letIn());
  // Searching the whole serialised slice finds the password wherever it might be kept, not just in
  // `needVerifyPhoneData`.
  expect(JSON.stringify(getState().auth)).not.toContain(password);
});

test('the full profile outlives a shorter answer that comes later, but not another customer', async () => {
  await enter(customers.household);
  await dispatch(fetchProfile());
  // The order matters: the shorter answer comes second and must not overwrite the full profile.
  // `isPartial` stays false and the contacts remain.
  await dispatch(fetchMainData());
  const { client } = getState().profile;
  expect(client).toMatchObject({ isPartial: false, contacts: { phone: '+7900*****01' } });

  await enter(customers.oneAccount);
  // Now only the shorter answer is loaded, so contacts found here could come only from the
  // household before.
  await dispatch(fetchMainData());
  expect(getState().profile.client).toMatchObject({ isPartial: true });
  expect(getState().profile.client.contacts).toBeUndefined();
});

test('a household saves its picture and time zone, not the names it has typed', async () => {
  await enter(customers.household);
  await dispatch(fetchProfile());
  const { client } = getState().profile;
  // An avatar with neither address nor id means that the picture is to be removed; the request
  // then carries a null avatar and `delete_file: 1`.
  const avatar = { uri: null, id: null };
  await dispatch(saveProfile({ ...client, surname: 'Другая', timezone: 5, avatar }));

  // The typed surname is dropped on both sides: the state keeps the former one, and the request
  // doesn't contain it.
  expect(getState().profile.client).toMatchObject({ surname: client.surname, timezone: 5 });
  const sent = server.requests.at(-1)?.params;
  expect(sent).toMatchObject({ timezone: 5, avatar: null, delete_file: 1 });
  expect(sent).not.toHaveProperty('surname');
});

test('a picture replaced before the profile is saved is removed from the server', async () => {
  await enter(customers.household);
  await dispatch(fetchProfile());
  const picture = { uri: 'data:image/png;base64,AAAA', name: 'a.png', type: 'image/png' };
  // The first picture is replaced by the second before any save, so nothing refers to it any more
  // and it has to be removed.
  const former = await dispatch(uploadAvatar(picture));
  const id = await dispatch(uploadAvatar(picture));
  const avatar = { uri: picture.uri, id };
  await dispatch(saveProfile({ ...getState().profile.client, avatar }));
  // The second picture now belongs to the saved profile, so a third upload must leave it on the
  // server. The list below therefore holds one removal, that of the first.
  await dispatch(uploadAvatar(picture));

  expect(server.received('removeAvatar')).toEqual([{ files: [former] }]);
});

test('what the reference pages show comes from the server and leaves with the customer', async () => {
  // A snapshot from before the sign-in, compared with the settings after the customer has left.
  const empty = getState();
  await enter(customers.household);
  await dispatch(accountFetchObjects());
  const [place] = getState().account.objects;
  const id = place?.accounts[0]?.id ?? '';
  await Promise.all([
    dispatch(fetchMeterDevices()),
    dispatch(fetchObjects()),
    dispatch(fetchServices()),
    dispatch(fetchAccounts()),
    dispatch(getGreenEnergyList()),
    dispatch(setAutoPaymentCardInfo(id)),
    dispatch(fetchPromotions('oren')),
    dispatch(fetchPartnersPromotions('oren')),
  ]);
  const { settings, profile, accountSubscriptions, main } = getState();
  // The three reference lists come from requests of their own, yet their first entry has to be at
  // the same address as the first object of the account list.
  for (const list of [settings.meterDevices, settings.meterObjects, settings.meterServices]) {
    expect(list?.[0]?.address).toBe(place?.address);
  }
  expect(settings.personalAccounts?.[0]?.number).toBe(place?.accounts[0]?.number);
  expect(profile.greenEnergy?.statistic).toHaveLength(1);
  // The key is given as an array because Jest reads a plain string as a path and would split an id
  // at its dots.
  expect(accountSubscriptions.autoPaymentCards).toHaveProperty([id]);
  expect(main.promotions).not.toHaveLength(0);

  dispatch(customerLeft());
  expect(getState().settings).toEqual(empty.settings);
  await enter(customers.organization);
  // An organisation's providers are asked for by `org_id`, so its contracts have to be loaded
  // first.
  const [contract] = await dispatch(fetchEntityAccountsInfo());
  await dispatch(getProviders(contract?.org_id ?? ''));
  expect(getState().settings.providers[contract?.org_id ?? '']?.[0]?.contracts).not.toHaveLength(0);
});

test('the first occasion offers a rating, later ones as often as the server wants', async () => {
  await enter(customers.household);
  const offers = [];
  // The calls run one after another, since each answer depends on the showings counted before it.
  // Three are offered, the fourth and fifth are not, and the count stays at 3.
  for (let time = 0; time < 5; time++) offers.push(await dispatch(toggleShowNps('payment')));
  expect(offers).toEqual([true, true, true, false, false]);
  expect(getState().app.showNPS).toMatchObject({ nps_show_count: 3 });

  server.drop('getTypeShowNPS');
  // When the server can't be asked, the operation resolves with false, so a payment isn't
  // disturbed by an error about the rating.
  expect(await dispatch(toggleShowNps('payment'))).toBe(false);
});

test('a confirmed contact joins the others and can become the main one', async () => {
  await enter(customers.household);
  await dispatch(fetchAuthContactsPageData());
  const former = getState().profileContacts.contacts;

  const added = await dispatch(verifyContact('phone', '+79000000077', code));
  // The confirmed contact is added at the end, and the others keep their order.
  expect(getState().profileContacts.contacts).toEqual([...former, added]);
  await dispatch(setMainContact(added));
  // The profile shows the number in its masked form, so only the ending 77 tells that the main
  // phone has changed.
  expect(getState().profile.client.contacts).toMatchObject({ phone: '+7900*****77' });
});

test('notices of the automatic payment change as saved, and not at all when refused', async () => {
  await enter(customers.household);
  await dispatch(fetchSubscriptions());
  // Reads the account from the store on each call. `changeAutoPaymentNotices` merges into the
  // settings it is given, so it needs the present ones.
  const first = () => {
    const [account] = getState().accountSubscriptions.accounts;
    if (!account) throw new Error('The customer has no account');
    return account;
  };

  const change = { auto_payment_type: 'sms', auto_payment_phone: '+7900*****01' } as const;
  await dispatch(changeAutoPaymentNotices(first(), change));
  expect(first().notification_settings).toMatchObject(change);
  const saved = first();
  // Loading again shows that the locally merged settings equal what the server has saved.
  await dispatch(fetchSubscriptions());
  expect(first()).toEqual(saved);

  server.refuse('saveSubscription', { code: 'busy', message: 'Попробуйте позже' });
  const refused = dispatch(changeAutoPaymentNotices(first(), { auto_payment_type: 'email' }));
  await expect(refused).rejects.toThrow('Попробуйте позже');
  // The state is written only after a successful answer, so the refused change to e-mail leaves no
  // trace.
  expect(first()).toEqual(saved);
});

test('a contract counts as paying by itself until the server has ended it', async () => {
  await enter(customers.organization);
  // Both loads are needed, because the automatic payment is marked in the subscriptions and in the
  // account lists, and the test reads both.
  await Promise.all([dispatch(fetchSubscriptions()), dispatch(accountFetchObjects())]);
  const contract = () => getState().accountSubscriptions.organizations[0]?.accounts[0];
  const id = contract()?.account_id ?? '';
  const isListed = () =>
    getState().account.objects[0]?.accounts.find((account) => account.id === id)
      ?.auto_payment_enabled;

  const terms = { type: 'fixed', amount: 500 } as const;
  const organization_id = getState().account.objects[0]?.id ?? '';
  // The connection is made on the server first and its transaction completed; `turnAutoPayment`
  // sends nothing and only records the result in the store.
  await KvApi.connectAutoPaymentEntity({ account_id: id, organization_id, ...terms });
  server.state.transactions[0]?.complete();
  dispatch(turnAutoPayment(id, true, terms));

  server.refuse('disconnectAutoPayment', { code: 'busy', message: 'Попробуйте позже' });
  // `removeAutopayment` waits for the server before it records anything, so after the refusal both
  // places still show the payment as on, with the amount 500.
  await expect(dispatch(removeAutopayment(id))).rejects.toThrow('Попробуйте позже');
  expect(contract()?.autopayment_params).toMatchObject({ is_connected: true, amount: 500 });
  expect(isListed()).toBe(true);

  server.clear();
  await dispatch(removeAutopayment(id));
  expect(contract()?.autopayment_params).toMatchObject({ is_connected: false });
  expect(isListed()).toBe(false);
});

test('readings of another period are not taken for those that could not be loaded', async () => {
  await enter(customers.household);
  await dispatch(accountFetchObjects());
  const account_id = getState().account.objects[0]?.accounts[0]?.id ?? '';
  const former = () => getState().statistics.metersValues[account_id];
  // The first load has to bring values; without them, the empty list expected at the end would
  // prove nothing.
  await dispatch(
    getMetersStatistics({ account_id, period_from: periodOf(6), period_to: periodOf(1) }),
  );
  expect(former()?.services).not.toHaveLength(0);
  server.drop('getMetersStatistics');
  // The failed load resolves and marks its entry instead of rejecting. The values of the first
  // period have to go, or they would appear under the second one.
  await dispatch(
    getMetersStatistics({ account_id, period_from: periodOf(9), period_to: periodOf(7) }),
  );
  expect(former()).toMatchObject({ isError: true, services: [] });
});
