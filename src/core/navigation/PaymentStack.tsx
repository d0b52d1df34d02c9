/*
 * Builds the payment stack: one route, showing `SoonPage` under a title.
 */
import { createStack } from './createStack';
import { SoonPage } from './SoonPage';

export const PaymentStack = createStack<'Payment'>({
  PaymentScreen: { screen: SoonPage, title: 'Оплата' },
});
