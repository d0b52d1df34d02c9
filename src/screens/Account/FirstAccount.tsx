/*
 * Shows a page, marked as loading while the objects load, and replaces it with the account's page
 * as soon as the store has an account.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { Page } from '#/components/page/Page';
import { useAppSelector } from '#/store/store';
import { accountRoute, rowsOf } from './accountModel';

/** Stands beside the home screen of a tablet until the first account can take its place. */
export function FirstAccount() {
  const { dispatch } = useNavigation();
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const { objects, objectsLoading } = useAppSelector((state) => state.account);

  useEffect(() => {
    // A row may lack an account, so the first row isn't necessarily the one wanted.
    const first = rowsOf(objects).find(({ account }) => account);
    if (!first?.account) return;
    const params = accountRoute(first.object, first.account, isEntity);
    // Replaced rather than pushed, so that going back doesn't return to this placeholder.
    dispatch(StackActions.replace('AccountDetail', params));
  }, [objects, isEntity, dispatch]);

  return <Page isLoading={objectsLoading} />;
}
