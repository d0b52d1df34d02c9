/*
 * Shows the bank's page inside the app and turns its closing message into an outcome of the
 * payment. receive stores the payload and goes back, and the function given to useLeaving reads it
 * from the ref. If the customer leaves without such a message, the outcome is undefined.
 */
import { useRef } from 'react';
import { Message } from '#/components/messages/Message';
import { Loading } from '#/components/page/Loading';
import { Page } from '#/components/page/Page';
import { NavigationService, useParams } from '#/core/NavigationService';
import { EmbeddedPage } from '#/platform/EmbeddedPage';
import { type Outcome, useLeaving } from './bankPage';
import { OpenInNewTab } from './OpenInNewTab';

/**
 * The page may post any text. Broken JSON gives an empty object, and so does a JSON null, which
 * the caller could not destructure.
 */
function readMessage(text: string): { type?: unknown; payload?: Outcome } {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}

/** A page of the company's card acquirer. */
export function PaymentConfirmationScreen() {
  const { url } = useParams('PaymentConfirmation');
  const outcome = useRef<Outcome>(undefined);
  useLeaving(() => outcome.current);

  const receive = (text: string) => {
    const { type, payload } = readMessage(text);
    // A page that says it twice must not close what lies below.
    if (type !== 'close' || NavigationService.currentRoute() !== 'PaymentConfirmation') return;
    // Has to be set before goBack, so that it is there when the page is left.
    outcome.current = payload;
    NavigationService.goBack();
  };

  return (
    <Page scrolls={false}>
      {url ? (
        <>
          <EmbeddedPage
            url={url}
            label="Страница банка"
            loading={<Loading />}
            failure={(retry) => (
              <Message text="Не удалось открыть страницу банка" onRetry={retry} />
            )}
            onMessage={receive}
          />
          <OpenInNewTab url={url} />
        </>
      ) : (
        <Message text="Произошла ошибка. Пожалуйста, попробуйте снова" />
      )}
    </Page>
  );
}
