import { useEffect, useRef } from 'react';
import { Message } from '#/components/messages/Message';
import { Loading } from '#/components/page/Loading';
import { Page } from '#/components/page/Page';
import { NavigationService, useParams } from '#/core/NavigationService';
import { EmbeddedPage } from '#/platform/EmbeddedPage';
import { OpenInNewTab } from './OpenInNewTab';

/** What the page reports when a card was to be bound; payments ask the server instead. */
interface Outcome {
  success?: boolean;
}

let resume: (outcome?: Outcome) => void = () => {};

/**
 * Shows a page of the company's card acquirer. Resolves once the customer is back, whichever way:
 * with what the page said when it closed itself, with nothing when it was left.
 */
export const openAcquirerPage = (url: string | undefined, title?: string) =>
  new Promise<Outcome | undefined>((resolve) => {
    resume = resolve;
    NavigationService.navigate('PaymentConfirmation', { url, title });
    // The application may be locked by now, and nobody would come back from a page never shown.
    if (NavigationService.currentRoute() !== 'PaymentConfirmation') resolve(undefined);
  });

function readMessage(text: string): { type?: unknown; payload?: Outcome } {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}

export function PaymentConfirmationScreen() {
  const { url } = useParams('PaymentConfirmation');
  const outcome = useRef<Outcome>(undefined);
  useEffect(() => () => resume(outcome.current), []);

  const receive = (text: string) => {
    const { type, payload } = readMessage(text);
    // A page that says it twice must not close what lies below.
    if (type !== 'close' || NavigationService.currentRoute() !== 'PaymentConfirmation') return;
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
