/*
 * Maps the action names of status cards to functions that open the right page for one account.
 * `satisfies` rejects names that are not a `CardAction` but lets some be left out, so a caller
 * can't count on a handler for each action.
 */
import { EventsService } from '#/core/analytics';
import type { Account, AccountObject } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import type { CardAction } from './accountStatus';

/**
 * Called without its object from here on, so it must not depend on `this`.
 */
const { navigate } = NavigationService;

/** The pages on which an account's affairs are settled. */
export const accountActions = (
  { id: objectId, name: objectName = '' }: AccountObject,
  { id, number }: Account,
  isEntity: boolean,
) =>
  ({
    pay: () => {
      EventsService.setStartEvent('move_payment', { actionId: 'CardBalance' });
      navigate('AccountBalancePay', { accountId: id });
    },
    sendReadings: () => navigate('AccountPersonalMeters', { accountId: id }),
    // Organisations have a page of their own for this; others get the subscription page with the
    // matching block opened.
    arrangeAutopayment: () =>
      isEntity
        ? navigate('EntityAutopayment', { accountId: id, objectName, objectId, number })
        : navigate('SubscriptionDetail', { id, number, openedBlock: 'autopayment' }),
    arrangeReceipt: () => navigate('SubscriptionDetail', { id, number, openedBlock: 'receipt' }),
  }) satisfies Partial<Record<CardAction, () => void>>;
