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

export interface Failure {
  code: string | null;
  message: string;
  data: unknown;
  httpCode?: number;
}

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
  const message = error instanceof Error ? error.message : typeof error === 'string' ? error : '';
  const isAborted = error instanceof Error && error.name === 'AbortError';
  return { code: isAborted ? ApiErrorCodes.CANCELLED : null, message, data: null };
}

export const failureText = (
  error: unknown,
  fallback = 'Произошла ошибка на сервере. Пожалуйста, попробуйте снова',
) => failureOf(error).message || fallback;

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

export function throwApiError(error: unknown): never {
  const { code, message, data, httpCode } = failureOf(error);
  throw new ApiError(code, message, data, httpCode);
}
