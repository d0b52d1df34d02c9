import { ask } from './dialog';

function openTab(url: string) {
  const page = window.open(url, '_blank');
  if (page) page.opener = null;
  return page !== null;
}

/** Pages open beside the app; the rest is handed to the system without leaving it. */
export async function openLink(url: string): Promise<boolean> {
  const protocol = URL.canParse(url) ? new URL(url).protocol : '';
  if (protocol === 'tel:' || protocol === 'mailto:') {
    window.location.assign(url);
    return true;
  }
  if (protocol !== 'https:' && protocol !== 'http:') return false;
  if (openTab(url)) return true;
  // Browsers allow one new tab for each press, and none when the press was too long ago.
  const answer = await ask({
    title: 'Страница ещё не открыта',
    text: 'Браузер открывает новые вкладки только по нажатию.',
    buttons: ['Отменить', 'Открыть'],
  });
  return answer !== 'Открыть' || openTab(url);
}

/** The address the app was opened with. A query may hold a token, so it doesn't stay on view. */
export async function startLink(): Promise<string | null> {
  const { href, search } = window.location;
  if (search) window.history.replaceState(window.history.state, '', '/');
  return href;
}
