/*
 * Mounts the payment tab in a DOM with the app's own store and checks when the 'move_payment'
 * event goes out. On the first visit the balance can't be loaded, on the second it can, and only
 * the second may send the event. The event is started once, before both visits, so the test also
 * shows that a failed load leaves it waiting.
 */
import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { EventsService } from '#/core/analytics';
import { sendAnalytics } from '#/platform/analytics';
import { refreshBalance } from '#/store/slices/payment';
import { store } from '#/store/store';
import { PaymentTabScreen } from './PaymentPage';

jest.mock('#/platform/analytics', () => ({ sendAnalytics: jest.fn() }));
// Only refreshBalance is replaced; the other exports stay real for the modules that import them.
jest.mock('#/store/slices/payment', () => ({
  ...jest.requireActual('#/store/slices/payment'),
  refreshBalance: jest.fn(),
}));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));
jest.mock('#/components/page/Page', () => ({
  Page: ({ children }: { children: ReactNode }) => children,
}));

// Tells React that updates are wrapped in act; without the flag it warns about them.
beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true }));

test('the way to a payment is reported once the balance is there', async () => {
  // One account is enough. With none the page would not mount the account's form, and no load
  // would start.
  store.dispatch({
    type: '[ACCOUNT] set',
    payload: { objects: [{ id: 1, accounts: [{ id: 7, number: '123' }] }] },
  });
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  const open = () =>
    act(async () =>
      root.render(
        <Provider store={store}>
          <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
            <PaymentTabScreen />
          </SafeAreaInsetsContext>
        </Provider>,
      ),
    );
  const load = jest.mocked(refreshBalance).mockReturnValue(async () => false);
  EventsService.setStartEvent('move_payment', { actionId: 'CardBalance' });
  await open();
  expect(load).toHaveBeenCalled();
  expect(sendAnalytics).not.toHaveBeenCalledWith('move_payment', expect.anything());
  // Takes the page away, so that the next open is a new visit and not another render of the same
  // one.
  await act(async () => root.render(null));

  load.mockReturnValue(async () => true);
  await open();
  expect(sendAnalytics).toHaveBeenCalledWith(
    'move_payment',
    expect.objectContaining({ actionId: 'CardBalance' }),
  );
  await act(async () => root.unmount());
});
