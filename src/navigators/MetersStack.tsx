import { MetersTabScreen } from '#/screens/Meters/MeterSendingPage';
import { torchHeader } from '#/screens/Meters/TorchButton';
import { createStack } from './createStack';

export const MetersStack = createStack<'Meters'>({
  MetersList: { screen: MetersTabScreen, title: 'Показания приборов', options: torchHeader },
});
