import { loadedLater } from './loadedLater';

/** The last readings of a meter, in the tab where the meter is. */
export const meterInfo = {
  screen: loadedLater(
    async () =>
      (await import('#/screens/Meters/AccountPersonalMeterInfo')).AccountPersonalMeterInfo,
  ),
  title: 'Информация',
  subtitle: ({ device }: { device?: { number: string } }) => `Счетчик №${device?.number}`,
};
