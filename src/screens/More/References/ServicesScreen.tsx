/*
 * Shows the services at each address, and the details of a chosen one. The list is loaded into the
 * settings slice and read from there, while the detail screen takes the service from its
 * navigation parameters and requests nothing. Both draw the service with the same ServiceRow, so
 * its look and status agree on the two screens.
 */
import { Message } from '#/components/messages/Message';
import { Page } from '#/components/page/Page';
import { PageContentBlock } from '#/components/page/PageContentBlock';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { useLoaded } from '#/components/page/useLoaded';
import { InfoBlock } from '#/components/rows/InfoBlock';
import { PageRow, type PageRowProps } from '#/components/rows/PageRow';
import { serviceLook } from '#/components/style/servicePresentation';
import { inks } from '#/components/style/theme';
import type { UtilityService } from '#/core/api/records';
import { NavigationService, useParams } from '#/core/NavigationService';
import { fetchServices } from '#/store/slices/settings';
import { useAppDispatch, useAppSelector } from '#/store/store';

/** What is supplied to each of the customer's addresses. */
export function ServicesScreen() {
  const dispatch = useAppDispatch();
  // Not loaded yet is undefined, and only a loaded list of length 0 brings up the text for an
  // empty page.
  const objects = useAppSelector((state) => state.settings.meterServices);
  const page = useLoaded(!!objects, () => dispatch(fetchServices()), { isRefreshed: true });

  // An address may come without a services field or with an empty one. Both cases give the message
  // in its block, and the address itself stays visible.
  return (
    <Page {...page} empty={objects?.length === 0 && 'У вас нет ни одной услуги'}>
      {objects?.map(({ address, services }, index) => (
        <PageContentBlock key={address} separated={index < objects.length - 1}>
          <PageContentTitle title={address} />
          {!services?.length && <Message text="В этом объекте нет ни одной услуги" />}
          {services?.map((item, place) => (
            <ServiceRow
              key={item.id}
              service={item}
              rightIconName="chevron-right"
              isLastElement={place === services.length - 1}
              onPress={() => NavigationService.navigate('SettingsServiceDetail', { address, item })}
            />
          ))}
        </PageContentBlock>
      ))}
    </Page>
  );
}

/**
 * The row properties are spread last, so a caller can override what is derived from the service.
 * The status is green only when it equals 'Подключена' exactly; any other text keeps the usual
 * colour.
 */
const ServiceRow = ({ service, ...row }: { service: UtilityService } & PageRowProps) => (
  <PageRow
    {...serviceLook(service.code)}
    title={service.name}
    subtitle={service.status}
    subtitleStyle={service.status === 'Подключена' && { color: inks.GREEN }}
    {...row}
  />
);

export function ServiceDetailScreen() {
  const { item } = useParams('SettingsServiceDetail');
  // The row is given no onPress or chevron here, and as the single row it is marked as the last.
  return (
    <Page>
      <ServiceRow service={item} isLastElement />
      <InfoBlock
        title="Общая информация"
        rows={[
          ['Поставщик услуги:', item.vendor_name],
          ['Наличие льготы:', item.privilege],
          ['Категория льготы:', item.privilege_category],
        ]}
      />
    </Page>
  );
}
