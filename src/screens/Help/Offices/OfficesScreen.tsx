/*
 * Lists the region's offices from the store, fetching them through the page's loader; a press on a
 * row opens the map at that office.
 */
import { Page } from '#/components/page/Page';
import { useLoaded } from '#/components/page/useLoaded';
import { PageRow } from '#/components/rows/PageRow';
import { fetchOffices } from '#/store/slices/settings';
import { useAppDispatch } from '#/store/store';
import { showOnMap, useOffices } from './MapButton';

export function OfficesScreen() {
  const dispatch = useAppDispatch();
  // Undefined means not loaded yet, while an empty list counts as loaded and brings up the empty
  // text.
  const offices = useOffices();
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
