import { ask } from '#/platform/dialog';
import { openLink } from '#/platform/links';
import { isForeignLink } from './richText';

/** Opens a page outside the application; says so when that is impossible. */
export async function openPage(url: string | undefined, failure = 'Не удалось открыть страницу') {
  if (url && (await openLink(url))) return;
  await ask({ title: 'Ошибка', text: failure, buttons: ['OK'], overLock: true });
}

/** The same for an address in a text of the company, which can be of any kind. */
export const openForeignLink = (address: string) =>
  openPage(isForeignLink(address) ? address : undefined, `Не удалось открыть ссылку ${address}`);
