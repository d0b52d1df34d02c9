import { trackError } from '#/platform/crashReports';
import { ApiErrorCodes, Response, VALIDATION_ERROR } from './Response';

/** What store operations reject with. */
export class ApiError extends Error {
  constructor(
    readonly code: string | null,
    message: string | null,
    readonly data: unknown,
    readonly httpCode?: number,
  ) {
    super(message ?? '');
    this.name = 'ApiError';
  }
}

interface Failure {
  code: string | null;
  message: string;
  data: unknown;
  httpCode?: number;
}

const isAborted = (error: Error) => error.name === 'AbortError';

/** Our own texts are Russian. Others come from the program itself and mean nothing to a customer. */
const isProgramError = (error: unknown) =>
  error instanceof Error &&
  !(error instanceof ApiError) &&
  !isAborted(error) &&
  !/[а-яё]/i.test(error.message);

/** Reads whatever a call, an operation or the platform rejected with. */
export function failureOf(error: unknown): Failure {
  if (error instanceof Response) {
    const { errorCode, errorMessage, errorData, reply } = error;
    return {
      code: errorCode,
      message: errorMessage ?? '',
      data: errorData,
      httpCode: reply?.status,
    };
  }
  if (error instanceof ApiError) return error;
  if (!(error instanceof Error)) {
    return { code: null, message: typeof error === 'string' ? error : '', data: null };
  }
  return {
    code: isAborted(error) ? ApiErrorCodes.CANCELLED : null,
    message: isProgramError(error) ? '' : error.message,
    data: null,
  };
}

export const failureText = (
  error: unknown,
  fallback = 'Произошла ошибка на сервере. Пожалуйста, попробуйте снова',
) => failureOf(error).message || fallback;

/** For pages that offer another attempt; names what the failure came in the way of. */
export const tryLater = (occasion = '') =>
  `Произошла ошибка${occasion && ` ${occasion}`}, пожалуйста, попробуйте ещё раз или повторите попытку позже`;

/** Messages per form field, when the server (or a form's own check) refused single fields. */
export function fieldErrorsOf(error: unknown): Record<string, string[]> {
  const { code, data } = failureOf(error);
  if (code !== VALIDATION_ERROR || typeof data !== 'object' || data === null) return {};
  return Object.fromEntries(
    Object.entries(data).map(([field, messages]) => [field, [messages].flat().map(String)]),
  );
}

const CONNECTION_CODES: (string | null)[] = [
  ApiErrorCodes.UNDEFINED,
  ApiErrorCodes.INVALID_HTTP,
  ApiErrorCodes.NO_RESPONSE,
];

/** The connection or the server failed, as opposed to a request that the server refused. */
export const isConnectionFailure = (error: unknown) =>
  CONNECTION_CODES.includes(failureOf(error).code);

/** The application gave the call up itself: that is no news for anybody. */
export const isCancelled = (error: unknown) => failureOf(error).code === ApiErrorCodes.CANCELLED;

/** For where failures end up: the customer gets a general text, the report the program's own. */
export function reportProgramError(error: unknown) {
  if (isProgramError(error)) trackError(error);
}

export function throwApiError(error: unknown): never {
  reportProgramError(error);
  const { code, message, data, httpCode } = failureOf(error);
  throw new ApiError(code, message, data, httpCode);
}
