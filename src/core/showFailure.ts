import { ask } from '#/platform/dialog';
import { failureText, isCancelled, reportProgramError } from './api/failure';

/** Tells the customer what went wrong; a call that the app itself cancelled is no news. */
export async function showFailure(error: unknown, fallback?: string) {
  if (isCancelled(error)) return;
  reportProgramError(error);
  await ask({ title: 'Ошибка', text: failureText(error, fallback) });
}
