import { type AnalyticsEvent, EventsService } from '#/core/analytics';
import { failureOf, throwApiError } from '#/core/api/failure';
import type { Response } from '#/core/api/Response';
import type { Action, Marks } from './factories';
import type { AppDispatch } from './types';

interface Course {
  /** Flags of the slice that follow the work. */
  marks?: Marks;
  /** An earlier answer is on the screen and stays there: the busy flag is left down. */
  isReload?: boolean;
  /** A reload in the background: only its answer is recorded, neither start nor failure. */
  silent?: boolean;
  /** The timed event that ends with the outcome. */
  event?: AnalyticsEvent;
  /** A timed event that goes on after a success and ends with a failure. */
  failedEvent?: AnalyticsEvent;
}

/** Work that the slice shows while it runs. Rejects with an `ApiError`. */
export async function during<Result>(
  dispatch: AppDispatch,
  { marks, isReload, silent, event, failedEvent = event }: Course,
  work: () => Promise<Result>,
): Promise<Result> {
  if (marks && !silent) dispatch(isReload ? marks.end : marks.start);
  try {
    const result = await work();
    if (marks) dispatch(marks.end);
    if (event) EventsService.sendEndedEvent(event, { result: true });
    return result;
  } catch (error) {
    if (marks && !silent) dispatch(marks.failed);
    if (failedEvent) {
      const { code, message } = failureOf(error);
      EventsService.sendEndedEvent(failedEvent, {
        result: false,
        error_code: code,
        error_message: message,
      });
    }
    return throwApiError(error);
  }
}

interface Call<Content> extends Course {
  call: () => Promise<Response<Content>>;
  /** Records the answer. */
  done?: (content: Content) => Action;
}

/** The course of nearly every store operation. Resolves with the content of the server's answer. */
export const request = <Content>(
  dispatch: AppDispatch,
  { call, done, ...course }: Call<Content>,
): Promise<Content> =>
  during(dispatch, course, async () => {
    const { content } = await call();
    if (done) dispatch(done(content));
    return content;
  });

/** For loads whose failure the slice's flags tell, so that callers need not handle it. */
export const quietly = <Result>(load: Promise<Result>): Promise<Result | undefined> =>
  load.catch(() => undefined);

const running = new Map<string, Promise<unknown>>();

/**
 * Loads of the same thing at the same time share one request. After a change (`anew`) the answer
 * under way may be outdated: the next load follows it, so that the fresh answer is the last one.
 */
export function share<Result>(
  key: string,
  load: () => Promise<Result>,
  anew = false,
): Promise<Result> {
  const current = running.get(key) as Promise<Result> | undefined;
  if (current && !anew) return current;
  const next = (current ? current.then(load, load) : load()).finally(() => {
    if (running.get(key) === next) running.delete(key);
  });
  running.set(key, next);
  return next;
}
