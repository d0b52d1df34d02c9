import { ask } from '#/platform/dialog';
import { failureText, isCancelled } from './api/failure';

/** Tells the customer what went wrong; a call that the app itself cancelled is no news. */
export async function showFailure(error: unknown, fallback?: string) {
  if (isCancelled(error)) return;
  await ask({ title: 'Ошибка', text: failureText(error, fallback) });
}
