import { createStack } from './createStack';
import { SoonPage } from './SoonPage';

export const AccountsStack = createStack<'Accounts'>(
  {
    AccountList: { screen: SoonPage },
    Loading: { screen: SoonPage, title: '' },
  },
  'AccountList',
);
