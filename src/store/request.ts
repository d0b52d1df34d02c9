import { throwApiError } from '#/core/api/failure';
import type { Response } from '#/core/api/Response';
import type { Action } from './factories';
import type { AppDispatch } from './types';

interface Steps<Content> {
  start?: Action;
  call: () => Promise<Response<Content>>;
  done?: (content: Content) => Action;
  failed?: Action | ((error: unknown) => Action);
}

/**
 * The course of nearly every store operation: mark the start, call the server, record the answer
 * or the failure. Resolves with the answer's content and rejects with an `ApiError`.
 */
export async function request<Content>(
  dispatch: AppDispatch,
  { start, call, done, failed }: Steps<Content>,
): Promise<Content> {
  if (start) dispatch(start);
  const { content } = await call().catch((error) => {
    if (failed) dispatch(typeof failed === 'function' ? failed(error) : failed);
    return throwApiError(error);
  });
  if (done) dispatch(done(content));
  return content;
}
