/*
 * Embeds the page given by the route and sorts the addresses it wants to open: some load here, the
 * rest go to openLink. When the screen unmounts, useLeaving lets the waiting openBankPage
 * continue.
 */
import { Message } from '#/components/messages/Message';
import { Loading } from '#/components/page/Loading';
import { Page } from '#/components/page/Page';
import { AppConfig } from '#/core/api/AppConfig';
import { useParams } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';
import { EmbeddedPage } from '#/platform/EmbeddedPage';
import { openLink } from '#/platform/links';
import { useLeaving } from './bankPage';
import { isWithin } from './isWithin';
import { OpenInNewTab } from './OpenInNewTab';

async function handOver(url: string) {
  if (await openLink(url)) return;
  await ask({
    title: 'Приложение данного банка не установлено на Вашем телефоне',
    text: 'Установите приложение для продолжения работы с ним',
  });
}

/** A foreign page inside the application; banks' applications and other sites open outside it. */
export function WebScreen() {
  const { uri, title } = useParams('WebScreen');
  // Without this call openBankPage would never resolve after the screen was shown. No outcome is
  // passed, so it resolves with undefined.
  useLeaving();

  const mayOpen = (url: string) => {
    // The exact match admits the first page, whatever its domain; other addresses must lie within
    // sbp_domain.
    const staysInside = url === uri || isWithin(AppConfig.sbp_domain, url);
    if (!staysInside) handOver(url);
    return staysInside;
  };

  return (
    <Page scrolls={false}>
      <EmbeddedPage
        url={uri}
        label={title}
        loading={<Loading />}
        failure={(retry) => <Message text="Не удалось открыть страницу" onRetry={retry} />}
        mayOpen={mayOpen}
      />
      <OpenInNewTab url={uri} />
    </Page>
  );
}
