/*
 * Turns whatever a server call ends in, be it a reply, an HTTP error or silence, into one object
 * with read-only fields. KvApi uses fromResponse for a delivered body and the other static
 * factories for failures, and throws the object itself when hasError is set. The private
 * constructor leaves these factories and madeWhole as the ways to get one.
 */
import { madeWhole } from '#/core/madeWhole';

/**
 * Codes that the client gives by itself. A refusal in a delivered envelope keeps the server's own
 * error_code, so errorCode can hold other values too.
 */
export const ApiErrorCodes = {
  NO_RESPONSE: 'no_response',
  INVALID_HTTP: 'invalid_http_code',
  UNDEFINED: 'undefined_error',
  CANCELLED: 'request_cancelled_by_client',
  INTERRUPTED: 'session_interrupted',
} as const;

export const VALIDATION_ERROR = 'validation_error';

const SERVER_FAILED = 'Произошла ошибка на сервере. Пожалуйста, попробуйте снова';
const INTERRUPTED = 'Сеанс прервался, и запрос не был выполнен. Пожалуйста, попробуйте снова';
const NOT_SENT = 'Не удалось отправить запрос. Пожалуйста, попробуйте снова';

export interface HttpReply {
  status: number;
  data: unknown;
}

interface Refusal {
  error_code?: string;
  error_message?: string;
  error_data?: unknown;
}

interface Outcome<Content> {
  content: Content;
  hasError: boolean;
  errorCode: string | null;
  errorMessage: string | null;
  errorData: unknown;
  /** HTTP status and body; absent when the server gave no reply. */
  reply?: HttpReply;
}

/**
 * Lets nested fields be read without checks: null, text and numbers become an empty object, whose
 * fields are undefined. Null needs its own test because its typeof is 'object'.
 */
const asRecord = (value: unknown): Record<string, unknown> =>
  typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : {};

/** The outcome of one server call, with the `{error, content}` envelope taken apart. */
export class Response<Content = unknown> {
  readonly content: Content;
  readonly hasError: boolean;
  readonly errorCode: string | null;
  readonly errorMessage: string | null;
  readonly errorData: unknown;
  readonly reply?: HttpReply;

  private constructor(outcome: Outcome<Content>) {
    this.content = outcome.content;
    this.hasError = outcome.hasError;
    this.errorCode = outcome.errorCode;
    this.errorMessage = outcome.errorMessage;
    this.errorData = outcome.errorData;
    this.reply = outcome.reply;
  }

  static fromResponse<Content>(reply: HttpReply): Response<Content> {
    const { error, content } = asRecord(reply.data);
    const refusal = asRecord(content) as Refusal;
    // The test on error is strict: a body without that field, such as an HTML page, counts as a
    // failure, and so does the text '0'.
    return new Response<Content>({
      content: (content ?? null) as Content,
      hasError: error !== 0,
      errorCode: refusal.error_code ?? null,
      errorMessage: refusal.error_message ?? null,
      errorData: refusal.error_data ?? null,
      reply,
    });
  }

  /** The same with all that a sample names. */
  madeWhole(sample: unknown): Response<Content> {
    return new Response({ ...this, content: madeWhole(sample, this.content) as Content });
  }

  /** A status outside 200 to 299. */
  static httpError(reply: HttpReply): Response<null> {
    // Each level may be missing: {content: {error_data: {message: 'X'}}} gives 'X', while a
    // plain-text body ends in SERVER_FAILED.
    const details = asRecord(asRecord(asRecord(reply.data).content).error_data);
    const message = typeof details.message === 'string' ? details.message : SERVER_FAILED;
    // The reply goes along because KvApi recognises an expired token (401) and maintenance (523)
    // by its status.
    return Response.failure(ApiErrorCodes.INVALID_HTTP, message, reply);
  }

  static cancelled = () => Response.failure(ApiErrorCodes.CANCELLED, null);
  /** The customer was gone before it was done, and may want something else by now. */
  static interrupted = () => Response.failure(ApiErrorCodes.INTERRUPTED, INTERRUPTED);
  static noResponse = () => Response.failure(ApiErrorCodes.NO_RESPONSE, NOT_SENT);
  static undefinedError = () => Response.failure(ApiErrorCodes.UNDEFINED, NOT_SENT);

  private static failure(errorCode: string, errorMessage: string | null, reply?: HttpReply) {
    return new Response<null>({
      content: null,
      hasError: true,
      errorCode,
      errorMessage,
      errorData: null,
      reply,
    });
  }
}
