/*
 * Goes through the picker as a customer would: opens the list, asks to change a meter and chooses
 * a room, once without `roomsOf` and once with it. The store is the real one, filled with a single
 * meter, while the saving of a room and the icons are replaced. The outcome is read from the calls
 * of `updateRoom`.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { updateRoom } from '#/store/slices/account/meters';
import { store } from '#/store/store';
import { DevicesPicker } from './DevicesPicker';

// The replacement returns a thunk that does nothing, so that dispatching it works and no room is
// saved.
jest.mock('#/store/slices/account/meters', () => ({
  ...jest.requireActual('#/store/slices/account/meters'),
  updateRoom: jest.fn(() => async () => {}),
}));
// Pictures are for people.
jest.mock('#/components/pictures/Icon', () => ({ Icon: () => null }));

/**
 * Takes the first element whose label or whole text matches. The text of a row runs together,
 * title and room: `Счетчик №123Кухня`.
 */
const find = (name: string) =>
  Array.from(document.querySelectorAll<HTMLElement>('[role], button')).find(
    (element) => element.getAttribute('aria-label') === name || element.textContent === name,
  );
/**
 * A name that is not found is passed over, which the case without `roomsOf` needs, as it has
 * nothing to edit.
 */
const press = (name: string) => act(async () => find(name)?.click());

beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true }));

test.each([undefined, 5])('rooms are named only where a page asks for it: %s', async (roomsOf) => {
  const meter = { id: 7, number: '123', room: 'Кухня' };
  store.dispatch({
    type: '[ACCOUNT] set',
    payload: { meterDevices: { 5: { meters: { 7: meter }, rooms: ['Кухня', 'Ванная'] } } },
  });
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  await act(async () =>
    root.render(
      <Provider store={store}>
        <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
          <DevicesPicker
            meters={[meter]}
            selectedMeterDeviceId={7}
            onMeterDeviceChange={() => {}}
            roomsOf={roomsOf}
          />
        </SafeAreaInsetsContext>
      </Provider>,
    ),
  );
  await press('Счетчик №123Кухня');
  await press('Изменить: Счетчик №123');
  await press('Ванная');
  // The account, the meter and the new room, in that order.
  expect(jest.mocked(updateRoom).mock.calls).toEqual(roomsOf ? [[5, 7, 'Ванная']] : []);
  await act(async () => root.unmount());
});
