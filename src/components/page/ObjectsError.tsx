import type { ReactNode } from 'react';
import { tryLater } from '#/core/api/failure';
import { initialLoading } from '#/services/initialLoading';
import { quietly } from '#/store/request';
import { useAppDispatch } from '#/store/store';
import { Page } from './Page';

/** Stands in for a page that needs the customer's accounts while those could not be loaded. */
export function ObjectsError({ header }: { header?: ReactNode }) {
  const dispatch = useAppDispatch();
  return (
    <Page
      header={header}
      error={tryLater('при получении списка счетов')}
      // A failure is marked in the store again, which keeps this page in place.
      onRetry={() => quietly(dispatch(initialLoading()))}
    />
  );
}
