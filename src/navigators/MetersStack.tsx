/*
 * Builds the meters tab's stack: the list first, then the shared meter page. `optionsOf` spreads
 * `torchHeader` last, so its settings win.
 */
import { torchHeader } from '#/screens/Meters/TorchButton';
import { createStack } from './createStack';
import { loadedLater } from './loadedLater';
import { meterInfo } from './sharedPages';

export const MetersStack = createStack<'Meters'>({
  MetersList: {
    screen: loadedLater(
      async () => (await import('#/screens/Meters/MeterSendingPage')).MetersTabScreen,
    ),
    title: 'Показания приборов',
    options: torchHeader,
  },
  MeterInfo: meterInfo,
});
