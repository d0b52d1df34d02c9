import axios, { type AxiosError, type AxiosProgressEvent, isAxiosError } from 'axios';
import { toFormData } from '#/platform/formData';
import type { UploadFile } from '#/platform/uploadFile';
import { AppConfig, apiRoot } from './AppConfig';
import type { Endpoint, ParamsOf, ReplyOf } from './endpoint';
import { endpoints } from './endpoints';
import { type HttpReply, Response } from './Response';
import { samples } from './samples';

const TIMEOUT = 60_000;
const EXPIRED_TOKEN = 401;
/** How a refresh is answered whose token has had its day. */
const REFUSALS = [400, EXPIRED_TOKEN, 403];
const MAINTENANCE = 523;
/** Calls whose 401 must not start a refresh: they are the ones a refresh and a logout make. */
const SESSION_CALLS: string[] = [endpoints.logout.path, endpoints.refreshToken.path];

/** What the client needs of the rest of the application; connected at start-up. */
interface ApiHooks {
  /** Fetches new tokens and hands them over with `setToken`. */
  refresh: () => Promise<void>;
  onSessionLost: () => void;
  onMaintenance: (reply: Response) => void;
  report: (call: FinishedCall) => void;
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
  onProgress?: (fraction: number) => void;
}

type Operation<E> =
  Record<string, never> extends ParamsOf<E>
    ? (params?: ParamsOf<E>, options?: CallOptions) => Promise<Response<ReplyOf<E>>>
    : (params: ParamsOf<E>, options?: CallOptions) => Promise<Response<ReplyOf<E>>>;

type Operations = { [Name in keyof typeof endpoints]: Operation<(typeof endpoints)[Name]> };

/** The session travels in a header. Looking for a cookie first would hold back every call. */
const http = axios.create({ withXSRFToken: false });

let hooks: ApiHooks | undefined;
let baseURL = apiRoot(AppConfig.base_host);
let authorization: string | undefined;
let pending = new Set<AbortController>();
let refreshing: Promise<void> | undefined;

async function request(
  endpoint: Endpoint<never, unknown>,
  params: unknown,
  { signal, onProgress }: CallOptions & { signal: AbortSignal },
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
      ...(authorization && { Authorization: authorization }),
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

/** The server knows the token no more; anything else, such as a lost connection, may pass. */
function isRefusal(error: unknown) {
  const { reply, errorCode } = failedCall(error);
  if (!reply) return false;
  return reply.status < 300 ? errorCode !== null : REFUSALS.includes(reply.status);
}

/** Calls refused together share one refresh; its refusal ends the session once. */
function refreshOnce({ refresh, onSessionLost }: ApiHooks) {
  const refused = authorization;
  refreshing ??= refresh()
    .catch((error) => {
      // It says nothing about a session that has begun since.
      if (authorization === refused && isRefusal(error)) onSessionLost();
      throw error;
    })
    .finally(() => {
      refreshing = undefined;
    });
  return refreshing;
}

async function send(
  endpoint: Endpoint<never, unknown>,
  params: unknown,
  options: CallOptions & { signal: AbortSignal },
  isRepeat = false,
): Promise<Response> {
  const startedAt = Date.now();
  const sentWith = authorization;
  const address = baseURL + endpoint.path;
  const sent =
    endpoint.method === 'get' ? { query: params } : { body: endpoint.part ? null : params };
  const report = (failure?: Response) =>
    hooks?.report({ address, milliseconds: Date.now() - startedAt, failure, ...sent });

  try {
    const response = Response.fromResponse(await request(endpoint, params, options));
    if (response.hasError) throw response;
    report();
    return response;
  } catch (error) {
    const failure = failedCall(error);
    const status = failure.reply?.status;

    if (
      hooks &&
      status === EXPIRED_TOKEN &&
      sentWith &&
      !isRepeat &&
      !SESSION_CALLS.includes(endpoint.path)
    ) {
      // Another call may have brought the new token while this one was on its way.
      const refreshed = authorization === sentWith ? refreshOnce(hooks) : undefined;
      const lost = await refreshed?.then(() => undefined, failedCall);
      // A logout in the meantime, also by a refused refresh: the next customer's token must not
      // carry this call.
      if (options.signal.aborted) throw Response.cancelled();
      // The start screen may have signed the same customer in anew.
      if (lost && authorization === sentWith) throw lost;
      return send(endpoint, params, options, true);
    }

    report(failure);
    // Nobody waits for the answer to a logout.
    if (status !== MAINTENANCE || endpoint === endpoints.logout) throw failure;
    hooks?.onMaintenance(failure);
    // The page that this opens says everything: callers need not.
    throw Response.cancelled();
  }
}

async function call(name: keyof Operations, params: unknown = {}, options: CallOptions = {}) {
  const endpoint = endpoints[name] as Endpoint<never, unknown>;
  const handle = new AbortController();
  const registry = pending;
  registry.add(handle);
  try {
    const response = await send(endpoint, params, { ...options, signal: handle.signal });
    return response.madeWhole(samples[name as keyof typeof samples] ?? {});
  } finally {
    registry.delete(handle);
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

  connect(next: ApiHooks) {
    hooks = next;
  },

  configure(host: string) {
    baseURL = apiRoot(host);
  },

  setToken(type: string | null | undefined, accessToken: string | null | undefined) {
    authorization = accessToken ? `${type} ${accessToken}` : undefined;
  },

  clearAllRequests() {
    const cancelled = pending;
    pending = new Set();
    for (const handle of cancelled) handle.abort();
  },

  /** Minimal versions, or a text that announces technical works. */
  checkAppVersion: () => outside('/mobile-app/updates/check', 7000),

  showSocialAuthIcons: () => outside('/social/showIcons', 1000),
};
