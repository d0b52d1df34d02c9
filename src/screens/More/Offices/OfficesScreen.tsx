/*
 * Lists the offices of the customer's region and leads from them to the map. The screen's loading
 * fills the store, and both the list and the header button read it through useOffices, so the
 * button needs no loading of its own. A pressed office hands its id to the map, while the button
 * opens the map without one.
 */
import { IconButton } from '#/components/buttons/IconButton';
import { Page } from '#/components/page/Page';
import { useLoaded } from '#/components/page/useLoaded';
import { PageRow } from '#/components/rows/PageRow';
import type { Id } from '#/core/api/endpoint';
import { NavigationService } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';
import { fetchOffices } from '#/store/slices/settings';
import { useAppDispatch, useAppSelector } from '#/store/store';

/** The offices of the customer's region, once they have been loaded. */
export const useOffices = () =>
  useAppSelector(({ profile, settings }) => settings.offices[profile.client.branch_code ?? '']);

/**
 * Without an argument the map is opened with initialElement undefined, that is, with no office
 * singled out.
 */
const showOnMap = (initialElement?: Id) =>
  NavigationService.navigate('OfficesMap', { initialElement });

export function OfficesScreen() {
  const dispatch = useAppDispatch();
  const offices = useOffices();
  // Undefined means not loaded yet. An empty list is truthy and counts as loaded, so a region
  // without offices gets the empty text below and not the failure.
  const page = useLoaded(!!offices, () => dispatch(fetchOffices()), {
    isRefreshed: true,
    failure: 'Не удалось загрузить список офисов',
  });

  return (
    <Page
      {...page}
      empty={offices?.length === 0 && 'Нет офисов, соответствующих выбранным параметрам.'}
    >
      {offices?.map(({ id, address }, index) => (
        <PageRow
          key={id}
          iconName="location"
          title={address}
          isLastElement={index === offices.length - 1}
          onPress={() => showOnMap(id)}
        />
      ))}
    </Page>
  );
}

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
