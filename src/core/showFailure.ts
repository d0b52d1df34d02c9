import { ask } from '#/platform/dialog';
import { failureOf, failureText } from './api/failure';
import { ApiErrorCodes } from './api/Response';

/** Tells the customer what went wrong; a call that the app itself cancelled is no news. */
export async function showFailure(error: unknown, fallback?: string) {
  if (failureOf(error).code === ApiErrorCodes.CANCELLED) return;
  await ask({ title: 'Ошибка', text: failureText(error, fallback) });
}
