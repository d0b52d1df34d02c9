/*
 * Runs an HTTP server that answers the application's API from a state held in memory. The
 * endpoints table supplies the routes; each request is checked for maintenance and its token, its
 * parameters are read, and the operation of the same name computes the content. Operations report
 * failure by throwing, and one handler turns that into the reply. Through the returned object a
 * test can read the calls and the state, or order refusals, delays and broken connections.
 */
import type { AddressInfo } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { type HttpBindings, serve } from '@hono/node-server';
import { type Context, Hono } from 'hono';
import { compress } from 'hono/compress';
import { cors } from 'hono/cors';
import { endpoints } from '../src/core/api/endpoints';
import {
  type OperationName,
  type Operations,
  Refusal,
  type RefusalContent,
  Unauthorized,
} from './operations';
import { addPages } from './pages';
import { accountOperations } from './routes/accounts';
import { contentOperations } from './routes/content';
import { financeOperations } from './routes/finances';
import { meterOperations } from './routes/meters';
import { paymentOperations } from './routes/payments';
import { profileOperations } from './routes/profile';
import { referenceOperations } from './routes/references';
import { registrationOperations } from './routes/registration';
import { signInOperations } from './routes/signIn';
import { statisticsOperations } from './routes/statistics';
import { subscriptionOperations } from './routes/subscriptions';
import { ticketOperations } from './routes/tickets';
import { seed } from './seed';
import { Sessions } from './sessions';
import { newId, type State } from './state';

const API = '/api/v1';
/** Not among the codes that the types know. */
const MAINTENANCE = 523 as 503;

/**
 * The type asks for every operation, so one that no group supplies is a compile error. If two
 * groups shared a name, the later one would win.
 */
const operations: Operations = {
  ...signInOperations,
  ...registrationOperations,
  ...profileOperations,
  ...contentOperations,
  ...accountOperations,
  ...meterOperations,
  ...referenceOperations,
  ...financeOperations,
  ...paymentOperations,
  ...subscriptionOperations,
  ...statisticsOperations,
  ...ticketOperations,
};

/** The table's operations and the two calls that the application makes before a session. */
type CallName = OperationName | 'checkAppVersion' | 'showSocialAuthIcons';

/**
 * What is ordered for one operation. The fields can be combined and stay in force until they are
 * cleared.
 */
interface Disturbance {
  refusal?: RefusalContent;
  wait?: number;
  held?: Promise<void>;
  drop?: boolean;
}

interface ReceivedCall {
  operation: CallName;
  params: unknown;
}

/**
 * Gives handlers the Node request, whose socket is needed to break a connection.
 */
type Env = { Bindings: HttpBindings };

/**
 * The failure is told by "error" in the body; unless a handler passes a status, the reply goes out
 * as 200.
 */
const refusalBody = ({ code, message, data }: RefusalContent) => ({
  error: 1,
  content: { error_code: code, error_message: message, error_data: data ?? null },
});

/** A query holds only texts, also where the table has numbers. */
const queryOf = (c: Context): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(c.req.query()).map(([name, value]) => [
      name,
      name === 'limit' || name === 'offset' ? Number(value) : value,
    ]),
  );

async function storeUpload(c: Context, state: State, part: string) {
  // A part named like a list, as "files[]", is read as one.
  const [file] = [(await c.req.parseBody())[part]].flat();
  if (!(file instanceof File)) throw new Refusal({ code: 'no_file', message: 'Файл не получен' });
  const id = String(newId());
  // The bytes stay in the state under a new id, and the operation receives that id as the uri in
  // place of the content.
  const content = new Uint8Array(await file.arrayBuffer());
  state.files.set(id, { type: file.type, content });
  return { uri: id, name: file.name, type: file.type };
}

export interface RunningServer {
  port: number;
  url: string;
  /**
   * The live object that the operations work on, so a test can read it or change it between calls.
   */
  state: State;
  /** Every call received, in order. */
  requests: ReceivedCall[];
  /** What the calls of one operation carried. */
  received: (operation: CallName) => unknown[];
  refuse: (operation: CallName, refusal: RefusalContent) => void;
  /** Answers only after some milliseconds. */
  wait: (operation: CallName, milliseconds: number) => void;
  /** Answers only once the function that it returns is called. */
  hold: (operation: CallName) => () => void;
  /** Breaks the connection instead of answering. */
  drop: (operation: CallName) => void;
  /** Ends refusals, delays and broken connections, of one operation or of all. */
  clear: (operation?: CallName) => void;
  /** All access tokens expire; the refresh tokens stay good. */
  expireTokens: () => void;
  close: () => Promise<void>;
}

/** Plays the company's server for development and tests, and serves the built browser app. */
export async function createServer({ port = 0, state = seed() } = {}): Promise<RunningServer> {
  // Created for each server, so that servers running side by side share no tokens, calls or
  // orders.
  const sessions = new Sessions();
  const requests: ReceivedCall[] = [];
  const disturbances = new Map<CallName, Disturbance>();
  const app = new Hono<Env>();

  app.use(compress());
  app.use(
    cors({ origin: '*', allowHeaders: ['Authorization', 'Content-Type', 'X-Requested-From'] }),
  );

  /** Runs one call with everything that a test may have ordered for it. */
  async function answer(c: Context<Env>, operation: CallName, params: unknown, run: () => unknown) {
    // Noted before any waiting, so a test can see that a held call has arrived.
    requests.push({ operation, params });
    // Read once, before the wait. Clearing the orders later doesn't change a call that is already
    // waiting.
    const { refusal, wait = 0, held, drop } = disturbances.get(operation) ?? {};
    // The delay and the hold run side by side, so the longer one decides. Without either the call
    // goes on almost at once.
    await Promise.all([sleep(wait), held]);
    if (drop) {
      c.env.incoming.socket.destroy();
      // The client gets nothing of this, but the handler still has to return a response.
      return c.body(null);
    }
    // The operation isn't run, so a refused call leaves the state as it was.
    if (refusal) return c.json(refusalBody(refusal));
    // Runs after the wait and so sees the state of that moment. The result isn't awaited, so an
    // operation has to return its content directly. One that returns nothing gives an empty
    // object.
    return c.json({ error: 0, content: run() ?? {} });
  }

  app.get(`${API}/mobile-app/updates/check`, (c) => {
    // Technical works are announced as text instead of JSON. Such a reply bypasses the call list
    // and any ordered disturbance.
    const works = state.technicalWorks;
    return works
      ? c.text(`<page type="texwork" title="${works.title}" text="${works.text}">`)
      : answer(c, 'checkAppVersion', {}, () => state.versions);
  });
  app.get(`${API}/social/showIcons`, (c) =>
    answer(c, 'showSocialAuthIcons', {}, () => state.socialIcons),
  );

  for (const [name, endpoint] of Object.entries(endpoints)) {
    const operation = name as OperationName;
    app.on(endpoint.method, API + endpoint.path, async (c) => {
      if (state.maintenance) return c.json({ error: 1, content: state.maintenance }, MAINTENANCE);

      const authorization = c.req.header('Authorization');
      const customer = sessions.customerOf(authorization);
      // A token that is sent must belong to a customer. Calls without one pass, since some
      // operations need no sign-in, and the "/auth/" paths accept an expired one so that the
      // application can sign in again.
      if (authorization && !customer && !endpoint.path.startsWith('/auth/')) {
        throw new Unauthorized();
      }
      const params = endpoint.part
        ? await storeUpload(c, state, endpoint.part)
        : endpoint.method === 'get'
          ? queryOf(c)
          : await c.req.json();
      return answer(c, operation, params, () =>
        (operations[operation] as (params: unknown, call: unknown) => unknown)(params, {
          state,
          sessions,
          authorization,
          origin: new URL(c.req.url).origin,
          // Checked only when an operation reads it, so public operations work without a session.
          // Taking it out of the call by destructuring counts as reading.
          get customer() {
            if (!customer) throw new Unauthorized();
            return customer;
          },
        }),
      );
    });
  }

  // Handlers are tried in the order they were added, so this must follow all the API routes to
  // catch only unknown ones.
  app.all(`${API}/*`, (c) =>
    c.json(refusalBody({ code: 'not_found', message: 'Нет операции' }), 404),
  );

  addPages(app, state);

  app.onError((error, c) => {
    // A refusal is an expected answer and keeps status 200. A missing session gives 401, and
    // anything else is logged and becomes 500.
    if (error instanceof Refusal) return c.json(refusalBody(error.content));
    if (error instanceof Unauthorized) {
      return c.json(refusalBody({ code: 'unauthorized', message: 'Требуется вход' }), 401);
    }
    console.error(error);
    return c.json(refusalBody({ code: 'server_error', message: 'Сбой сервера' }), 500);
  });

  // Merged with what was ordered before, so "refuse" followed by "wait" gives a late refusal.
  const disturb = (operation: CallName, change: Disturbance) =>
    disturbances.set(operation, { ...disturbances.get(operation), ...change });

  const server = await new Promise<ReturnType<typeof serve>>((resolve, reject) => {
    const started = serve({ fetch: app.fetch, port }, () => resolve(started));
    // Without this a port already in use would leave the caller waiting forever.
    started.on('error', reject);
  });
  // Port 0 lets the system choose, so the real number is known only now.
  const usedPort = (server.address() as AddressInfo).port;

  return {
    port: usedPort,
    url: `http://localhost:${usedPort}`,
    state,
    requests,
    received: (operation) =>
      requests.filter((call) => call.operation === operation).map(({ params }) => params),
    refuse: (operation, refusal) => disturb(operation, { refusal }),
    wait: (operation, wait) => disturb(operation, { wait }),
    // The promise runs its function at once, so "release" is already the real one when it is
    // returned. After the release, later calls pass without waiting, because the promise stays
    // resolved.
    hold: (operation) => {
      let release = () => {};
      const held = new Promise<void>((resolve) => {
        release = resolve;
      });
      disturb(operation, { held });
      return release;
    },
    drop: (operation) => disturb(operation, { drop: true }),
    clear: (operation) => {
      if (operation) disturbances.delete(operation);
      else disturbances.clear();
    },
    expireTokens: () => sessions.expire(),
    close: () =>
      new Promise((resolve) => {
        server.close(() => resolve());
        // Closing waits for open connections, and kept-alive ones would delay it. The check is
        // there because not every server type has this method.
        if ('closeAllConnections' in server) server.closeAllConnections();
      }),
  };
}
