import { IconButton } from '#/components/buttons/IconButton';
import type { Id } from '#/core/api/endpoint';
import { NavigationService } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';
import { useAppSelector } from '#/store/store';

/** The offices of the customer's region, once they have been loaded. */
export const useOffices = () =>
  useAppSelector(({ profile, settings }) => settings.offices[profile.client.branch_code ?? '']);

export const showOnMap = (initialElement?: Id) =>
  NavigationService.navigate('OfficesMap', { initialElement });

/** Stands in the header of the list. */
export function MapButton() {
  const offices = useOffices();
  const press = () => {
    if (offices?.length) return showOnMap();
    ask({
      title: 'Карта не доступна',
      text: 'Карта не доступна, если нет ни одного офиса',
      buttons: ['Ок'],
    });
  };
  return <IconButton name="map" label="Показать на карте" onPress={press} />;
}
