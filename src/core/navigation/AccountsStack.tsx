import { Loading } from '#/components/Loading';
import { useAppSelector } from '#/store/store';
import { createStack } from './createStack';
import { SoonPage } from './SoonPage';

/** Beside the home screen of a tablet, until it opens the first account here. */
const AccountPlace = () =>
  useAppSelector((state) => state.account.objectsLoading) ? <Loading /> : null;

export const AccountsStack = createStack<'Accounts'>(
  {
    AccountList: { screen: SoonPage },
    Loading: { screen: AccountPlace, title: '' },
  },
  'AccountList',
);
