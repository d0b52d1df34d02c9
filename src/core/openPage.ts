import { ask } from '#/platform/dialog';
import { openLink } from '#/platform/links';

/** Opens a page outside the application; says so when that is impossible. */
export async function openPage(url: string | undefined, failure = 'Не удалось открыть страницу') {
  if (url && (await openLink(url))) return;
  await ask({ title: 'Ошибка', text: failure, buttons: ['OK'] });
}
