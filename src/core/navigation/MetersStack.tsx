/*
 * Builds the meters stack: one route, showing `SoonPage` under a title.
 */
import { createStack } from './createStack';
import { SoonPage } from './SoonPage';

export const MetersStack = createStack<'Meters'>({
  MetersList: { screen: SoonPage, title: 'Показания приборов' },
});
