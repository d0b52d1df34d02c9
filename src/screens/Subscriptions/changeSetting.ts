import { withLoading } from '#/components/page/LoadingOverlay';
import { showFailure } from '#/core/showFailure';

/**
 * Resolves with whether the server has accepted the change. A refusal is explained, and the page
 * goes on showing what the server holds.
 */
export async function changeSetting(
  change: () => Promise<unknown>,
  failure = 'Произошла непредвиденная ошибка',
) {
  try {
    await withLoading(change);
    return true;
  } catch (error) {
    await showFailure(error, failure);
    return false;
  }
}
