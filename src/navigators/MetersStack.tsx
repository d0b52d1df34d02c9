import { MetersTabScreen } from '#/screens/Meters/MeterSendingPage';
import { torchHeader } from '#/screens/Meters/TorchButton';
import { createStack } from './createStack';
import { meterInfo } from './meterInfo';

export const MetersStack = createStack<'Meters'>({
  MetersList: { screen: MetersTabScreen, title: 'Показания приборов', options: torchHeader },
  MeterInfo: meterInfo,
});
