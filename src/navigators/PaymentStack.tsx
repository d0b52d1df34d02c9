import { PaymentTabScreen } from '#/screens/Payment/PaymentPage';
import { createStack } from './createStack';

export const PaymentStack = createStack<'Payment'>({
  PaymentScreen: { screen: PaymentTabScreen, title: 'Оплата' },
});
