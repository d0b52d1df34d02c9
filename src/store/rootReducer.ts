import { combineReducers } from 'redux';
import { account } from './slices/account';
import { accountAccruals } from './slices/accountAccruals';
import { accountBalance } from './slices/accountBalance';
import { accountSubscriptions } from './slices/accountSubscriptions';
import { app } from './slices/app';
import { auth } from './slices/auth';
import { main } from './slices/main';
import { payment } from './slices/payment';
import { profile } from './slices/profile';
import { profileContacts } from './slices/profileContacts';
import { receipt } from './slices/receipt';
import { report } from './slices/report';
import { security } from './slices/security';
import { settings } from './slices/settings';
import { statistics } from './slices/statistics';
import { tickets } from './slices/tickets';
import { user } from './slices/user';

export const rootReducer = combineReducers({
  app,
  auth,
  account,
  accountBalance,
  accountAccruals,
  accountSubscriptions,
  main,
  profile,
  profileContacts,
  tickets,
  payment,
  statistics,
  settings,
  receipt,
  report,
  user,
  security,
});
