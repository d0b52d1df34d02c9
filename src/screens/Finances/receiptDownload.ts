import { EventsService, productFacts } from '#/core/analytics';
import type { Id } from '#/core/api/endpoint';
import { failureOf } from '#/core/api/failure';
import { NavigationService } from '#/core/NavigationService';
import { showFailure } from '#/core/showFailure';
import { ask } from '#/platform/dialog';
import { openFile } from '#/platform/files';
import { findAccount, objectOfAccount } from '#/store/slices/account';
import { downloadReceipt, receiptKey } from '#/store/slices/receipt';
import { useAppDispatch, useAppSelector } from '#/store/store';
import type { Operation } from '#/store/types';

/**
 * Downloads the receipt of a period, "MM.YYYY", and reports the outcome. Resolves with the stored
 * file, or with null while the company has no receipt ready.
 */
export const saveReceipt =
  (accountId: Id, period: string): Operation<Promise<string | null>> =>
  async (dispatch, getState) => {
    const { isEntity } = getState().main;
    const finish = (outcome: object) =>
      EventsService.sendEndedEvent('download_receipt', {
        accountID: accountId,
        ...productFacts(isEntity),
        ...outcome,
      });

    EventsService.setStartEvent('download_receipt', { actionId: 'DownloadReceipt' });
    try {
      const receipt = await dispatch(downloadReceipt(accountId, period));
      finish(
        receipt
          ? { result: true, downloaded_link: receipt.link, file_path: receipt.fileName }
          : { result: false, error_type: 'incorrect or undefined link' },
      );
      return receipt?.fileName ?? null;
    } catch (error) {
      finish({ result: false, error_type: failureOf(error).message });
      throw error;
    }
  };

/**
 * Downloads a receipt and shows it, or says why that is impossible. Resolves with whether the
 * customer sees it.
 */
const openReceipt =
  (accountId: Id, period: string): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    try {
      const file = await dispatch(saveReceipt(accountId, period));
      if (file) return await openFile(file);
      const answer = await ask({
        title: 'Скачивание квитанции',
        text: 'Квитанции в Личном кабинете формируются до 12 числа месяца, следующего за отчетным! Если по наступлению этого срока квитанция ещё не появилась, просьба связаться с нами через обращения',
        buttons: ['Связаться', 'Ок'],
      });
      if (answer === 'Связаться') {
        const { objects } = getState().account;
        NavigationService.navigate('Tickets', {
          accountId,
          objectId: objectOfAccount(objects, accountId)?.id,
          number: findAccount(objects, accountId)?.number ?? '',
          goToCreate: true,
        });
      }
    } catch (error) {
      await showFailure(error);
    }
    return false;
  };

/** A receipt to open, and whether it is on its way. */
export function useReceipt(accountId: Id, period = '') {
  const dispatch = useAppDispatch();
  const isLoading = useAppSelector(
    ({ receipt }) => !!receipt[receiptKey(accountId, period)]?.isLoading,
  );
  return { isLoading, open: () => dispatch(openReceipt(accountId, period)) };
}
