import axios, { type AxiosError, type AxiosProgressEvent, isAxiosError } from 'axios';
import { toFormData } from '#/platform/formData';
import type { UploadFile } from '#/platform/uploadFile';
import { AppConfig, apiRoot } from './AppConfig';
import type { Endpoint, ParamsOf, ReplyOf } from './endpoint';
import { endpoints } from './endpoints';
import { type HttpReply, Response } from './Response';
import type { UserToken } from './records';
import { samples } from './samples';

const TIMEOUT = 60_000;
const EXPIRED_TOKEN = 401;
const MAINTENANCE = 523;
/** Calls whose 401 must not start a refresh: they are the ones a refresh and a logout make. */
const SESSION_CALLS: string[] = [endpoints.logout.path, endpoints.refreshToken.path];

/** What the client needs of the rest of the application; connected at start-up. */
interface ApiHooks {
  /** The session that a call belongs to when it is sent. */
  session: () => UserToken | null;
  /** Resolves when the customer's session goes on with other tokens than these refused ones. */
  renew: (refused: UserToken) => Promise<void>;
  /** The server has answered a call of this session. */
  onAnswer: (session: UserToken) => void;
  /** Begins with a call that isn't only for a page. */
  presence: () => Presence;
  onMaintenance: (reply: Response) => void;
  report: (call: FinishedCall) => void;
}

interface Presence {
  /** Whether the customer has been gone since the call began. */
  wasAway: () => boolean;
  /** Resolves once he can be told of it. */
  untilBack: () => Promise<void>;
}

interface FinishedCall {
  /** Without the query. */
  address: string;
  milliseconds: number;
  failure?: Response;
  query?: unknown;
  body?: unknown;
}

interface CallOptions {
  /** In place of the present one. */
  session?: UserToken;
  onProgress?: (fraction: number) => void;
}

type Operation<E> =
  Record<string, never> extends ParamsOf<E>
    ? (params?: ParamsOf<E>, options?: CallOptions) => Promise<Response<ReplyOf<E>>>
    : (params: ParamsOf<E>, options?: CallOptions) => Promise<Response<ReplyOf<E>>>;

type Operations = { [Name in keyof typeof endpoints]: Operation<(typeof endpoints)[Name]> };

/** The session travels in a header. Looking for a cookie first would hold back every call. */
const http = axios.create({ withXSRFToken: false });

let hooks: Partial<ApiHooks> = {};
let baseURL = apiRoot(AppConfig.base_host);
const pending = new Map<AbortController, Endpoint<never, unknown>>();

interface SendOptions extends CallOptions {
  signal: AbortSignal;
  presence?: Presence;
}

async function request(
  endpoint: Endpoint<never, unknown>,
  params: unknown,
  { signal, session, onProgress }: SendOptions,
) {
  const values = Object.assign({}, endpoint.defaults, params);
  return http.request({
    baseURL,
    url: endpoint.path,
    method: endpoint.method,
    timeout: TIMEOUT,
    signal,
    headers: {
      Accept: 'application/json',
      'X-Requested-From': 'kvl-mobile-app',
      ...(session && { Authorization: `${session.token_type} ${session.access_token}` }),
    },
    ...(endpoint.method === 'get' ? { params: values } : { data: values }),
    ...(endpoint.part && {
      data: await toFormData(endpoint.part, params as UploadFile),
      onUploadProgress: ({ loaded, total }: AxiosProgressEvent) =>
        onProgress?.(total ? loaded / total : 0),
    }),
  });
}

function failedCall(error: unknown): Response {
  if (error instanceof Response) return error;
  if (axios.isCancel(error)) return Response.cancelled();
  const { response, request } = (isAxiosError(error) ? error : {}) as Partial<AxiosError>;
  if (response) return Response.httpError(response);
  return request ? Response.noResponse() : Response.undefinedError();
}

async function send(
  endpoint: Endpoint<never, unknown>,
  params: unknown,
  options: SendOptions,
  isRepeat = false,
): Promise<Response> {
  const startedAt = Date.now();
  const session = options.session ?? hooks.session?.() ?? undefined;
  const address = baseURL + endpoint.path;
  const sent =
    endpoint.method === 'get' ? { query: params } : { body: endpoint.part ? null : params };
  const report = (failure?: Response) =>
    hooks.report?.({ address, milliseconds: Date.now() - startedAt, failure, ...sent });

  try {
    const response = Response.fromResponse(
      await request(endpoint, params, { ...options, session }),
    );
    if (response.hasError) throw response;
    report();
    if (session) hooks.onAnswer?.(session);
    return response;
  } catch (error) {
    const failure = failedCall(error);
    const status = failure.reply?.status;

    if (
      hooks.renew &&
      status === EXPIRED_TOKEN &&
      session &&
      !isRepeat &&
      !SESSION_CALLS.includes(endpoint.path)
    ) {
      const lost = await hooks.renew(session).then(() => undefined, failedCall);
      if (options.presence?.wasAway()) {
        if (endpoint.purpose !== 'appeal') throw Response.interrupted();
        await options.presence.untilBack();
      }
      if (options.signal.aborted) throw Response.cancelled();
      const isOver = lost && [null, session].includes(hooks.session?.() ?? null);
      if (isOver) throw lost;
      return send(endpoint, params, options, true);
    }

    report(failure);
    // Nobody waits for the answer to a logout.
    if (status !== MAINTENANCE || endpoint === endpoints.logout) throw failure;
    hooks.onMaintenance?.(failure);
    // The page that this opens says everything: callers need not.
    throw Response.cancelled();
  }
}

async function call(name: keyof Operations, params: unknown = {}, options: CallOptions = {}) {
  const endpoint = endpoints[name] as Endpoint<never, unknown>;
  const handle = new AbortController();
  pending.set(handle, endpoint);
  const presence = endpoint.purpose === 'read' ? undefined : hooks.presence?.();
  try {
    const response = await send(endpoint, params, { ...options, signal: handle.signal, presence });
    return response.madeWhole(samples[name as keyof typeof samples] ?? {});
  } finally {
    pending.delete(handle);
    if (endpoint.purpose !== 'session') await presence?.untilBack();
  }
}

const operations = Object.fromEntries(
  Object.keys(endpoints).map((name) => [
    name,
    (params?: unknown, options?: CallOptions) => call(name as keyof Operations, params, options),
  ]),
) as unknown as Operations;

/** Calls before and beside the session: no token, not cancelled, not reported. */
const outside = async (path: string, timeout: number): Promise<HttpReply> =>
  http.get(apiRoot(AppConfig.prod_host) + path, { timeout });

/** The one client of the personal-account server: a function per row of the endpoint table. */
export const KvApi = {
  ...operations,

  connect(next: Partial<ApiHooks>) {
    hooks = { ...hooks, ...next };
  },

  configure(host: string) {
    baseURL = apiRoot(host);
  },

  clearAllRequests({ keepWriting = false } = {}) {
    for (const [handle, { purpose }] of pending) {
      if (purpose === 'read' || !keepWriting) handle.abort();
    }
  },

  /** Minimal versions, or a text that announces technical works. */
  checkAppVersion: () => outside('/mobile-app/updates/check', 7000),

  showSocialAuthIcons: () => outside('/social/showIcons', 1000),
};
