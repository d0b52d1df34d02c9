/*
 * Downloads receipts, opens them and reports how that went. `saveReceipt` does the download and
 * the analytics, `openReceipt` wraps it with dialogs for the user, and `useReceipt` ties the
 * latter to a component. Three outcomes have to stay apart on the way up: a boolean for shown or
 * not, null for no receipt yet, and a rejection for a failure.
 */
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
 * Downloads the receipt of a period, "MM.YYYY", shows it if wanted, and reports the outcome.
 * Resolves with whether the customer has it, or with null while the company has none ready.
 */
export const saveReceipt =
  (
    accountId: Id,
    period: string,
    show?: (file: string) => Promise<boolean>,
  ): Operation<Promise<boolean | null>> =>
  async (dispatch, getState) => {
    const { isEntity } = getState().main;
    // Each way out of the operation calls this once, so that the event started below also gets its
    // end.
    const finish = (outcome: object) =>
      EventsService.sendEndedEvent('download_receipt', {
        accountID: accountId,
        ...productFacts(isEntity),
        ...outcome,
      });

    EventsService.setStartEvent('download_receipt', { actionId: 'DownloadReceipt' });
    try {
      const receipt = await dispatch(downloadReceipt(accountId, period));
      // No receipt isn't an error for the caller, though the event is reported as unsuccessful;
      // null lets `openReceipt` explain the delay.
      if (!receipt) {
        finish({ result: false, error_type: 'incorrect or undefined link' });
        return null;
      }
      const { link: downloaded_link, fileName: file_path } = receipt;
      // Without `show` a saved file is enough. With it, the result is whether the file could be
      // shown, and a false is reported with a reason of its own.
      const result = !show || (await show(file_path));
      finish(
        result
          ? { result, downloaded_link, file_path }
          : { result, error_type: 'Невозможно открыть файл' },
      );
      return result;
    } catch (error) {
      finish({ result: false, error_type: failureOf(error).message });
      // Passed on after reporting, because telling the user is left to the caller; a rejection
      // from `show` takes this path too.
      throw error;
    }
  };

/**
 * Downloads a receipt and shows it, or says why that is impossible. Resolves with whether the
 * customer sees it.
 */
export const openReceipt =
  (accountId: Id, period: string): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    try {
      const isShown = await dispatch(saveReceipt(accountId, period, openFile));
      // Strictly null, since false means that the file is there but wasn't opened, and the dialog
      // about receipts not being ready would mislead.
      if (isShown !== null) return isShown;
      const answer = await ask({
        title: 'Скачивание квитанции',
        text: 'Квитанции в Личном кабинете формируются до 12 числа месяца, следующего за отчетным! Если по наступлению этого срока квитанция ещё не появилась, просьба связаться с нами через обращения',
        buttons: ['Связаться', 'Ок'],
      });
      if (answer === 'Связаться') {
        // Read after the answer, so the ticket form gets the account's object and number as they
        // are at that moment.
        const { objects } = getState().account;
        NavigationService.navigate('Tickets', {
          accountId,
          objectId: objectOfAccount(objects, accountId)?.id,
          number: findAccount(objects, accountId)?.number ?? '',
          goToCreate: true,
        });
      }
    } catch (error) {
      // The failure is handled here, so the promise resolves with false and callers need no catch
      // for a failed download.
      await showFailure(error);
    }
    return false;
  };

/** A receipt to open, and whether it is on its way. */
export function useReceipt(accountId: Id, period = '') {
  const dispatch = useAppDispatch();
  // Taken from the store and not from local state, so a download of the same receipt started
  // elsewhere shows here as well.
  const isLoading = useAppSelector(
    ({ receipt }) => !!receipt[receiptKey(accountId, period)]?.isLoading,
  );
  return { isLoading, open: () => dispatch(openReceipt(accountId, period)) };
}
