/*
 * Renders two pop-ups of the home page with react-dom and presses their buttons by the text on
 * them. The first test follows a debt from the store through the bulb's percentage to the payment
 * page; the second checks who is responsible for closing. Both share one root and one store, so a
 * later render replaces the earlier tree.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import type { Account } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import { AddEmailPopUp } from '#/screens/Home/AddEmailPopUp';
import { store } from '#/store/store';
import { LightBulbSheet } from './LightBulbSheet';

jest.mock('#/core/NavigationService', () => ({ NavigationService: { navigate: jest.fn() } }));
// Pictures are for people.
jest.mock('#/components/pictures/Icon', () => ({ Icon: () => null }));
jest.mock('#/components/pictures/ProgressRing', () => ({ ProgressRing: () => null }));
// The rendered tree has no navigator around it, so the focus hook is answered here while the rest
// of the library stays real.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const root = createRoot(document.createElement('div'));

/**
 * Awaiting an async act lets effects and pending promises settle before the test looks at the
 * result.
 */
const show = (element: React.ReactNode) =>
  act(async () =>
    root.render(
      <Provider store={store}>
        <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
          {element}
        </SafeAreaInsetsContext>
      </Provider>,
    ),
  );

const press = (name: string) =>
  act(async () => {
    // The search covers the whole document because the root's own div is not attached to it. If no
    // button matches, nothing is pressed and the expectations after it have to fail.
    const buttons = Array.from(document.querySelectorAll<HTMLElement>('[role=button], button'));
    buttons.find(({ textContent }) => textContent?.includes(name))?.click();
  });

beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true }));

test('the bulb tells how complete the accounts are, and leads to what is left', async () => {
  // The positive balance is the one check this account fails, as an absent metrics_send_available
  // counts as met: 3 of 4 gives 75%.
  const account: Account = {
    id: 5,
    number: '123',
    short_number: '3',
    balance: 100,
    balance_formatted: '100,00',
    auto_payment_enabled: true,
    el_receipt_subscribed: true,
  };
  store.dispatch({
    type: '[ACCOUNT] set',
    payload: { objects: [{ id: 1, accounts: [account] }], objectsLoading: false },
  });
  const onClose = jest.fn();
  await show(<LightBulbSheet visible onClose={onClose} />);
  // The caption is three separate text elements, so their contents join without spaces.
  expect(document.body.textContent).toContain('Зажжена на75%из 100%');
  await press('Задолженность по лицевому счету №123');
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(NavigationService.navigate).toHaveBeenCalledWith('AccountBalancePay', { accountId: 5 });
});

test('the e-mail pop-up leaves closing to its page', async () => {
  const onClose = jest.fn();
  const onPress = jest.fn();
  await show(<AddEmailPopUp visible onClose={onClose} onPress={onPress} />);
  await press('Добавить');
  expect([onPress.mock.calls.length, onClose.mock.calls.length]).toEqual([1, 0]);
});
