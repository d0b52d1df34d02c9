import { useStillOpen } from '#/components/page/useStillOpen';
import { ask } from '#/platform/dialog';

/**
 * Thanks for what was sent: on the page that sent it, by `show`, or in an alert. Whoever comes back
 * from the lock finds that page gone.
 */
export function useThanks() {
  const isStillOpen = useStillOpen();
  return (thanks: { title: string; text?: string }, show: () => void) => {
    if (isStillOpen()) show();
    else ask({ ...thanks, buttons: ['OK'] });
  };
}
