/*
 * Menu page of a single premise. It requests nothing itself: the notice it shows and the ids it
 * passes on to the two pages below come from the route parameters.
 */
import { Page } from '#/components/page/Page';
import { PageRow } from '#/components/rows/PageRow';
import { NavigationService, useParams } from '#/core/NavigationService';
import { ServiceNoticeBlock } from '#/screens/Account/ServiceNoticeBlock';

/** One of the places that an organisation's contract supplies. */
export function AccountPremiseDetailScreen() {
  // The notice is for this page; the rest goes on unchanged to the next one.
  const { service, ...premise } = useParams('AccountPremiseDetail');
  return (
    <Page>
      <ServiceNoticeBlock notice={service} />
      <PageRow
        iconName="premise-info"
        title="Общая информация"
        onPress={() => NavigationService.navigate('AccountPremiseInfo', premise)}
      />
      <PageRow
        iconName="premise-meters"
        title="Приборы учёта объекта"
        onPress={() => NavigationService.navigate('AccountPremiseMeters', premise)}
      />
    </Page>
  );
}
