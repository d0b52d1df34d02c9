/*
 * Builds the payment tab's stack, whose single page is loaded through `loadedLater`.
 */
import { createStack } from './createStack';
import { loadedLater } from './loadedLater';

export const PaymentStack = createStack<'Payment'>({
  PaymentScreen: {
    screen: loadedLater(
      async () => (await import('#/screens/Payment/PaymentPage')).PaymentTabScreen,
    ),
    title: 'Оплата',
  },
});
