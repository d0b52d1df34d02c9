/*
 * Lists the premises of a contract part by part, with the supplier's notice above the row it
 * belongs to. Loading a part takes a request for the premises and then one more per premise for
 * its notice. A tap hands the row's data, notice included, to the detail page, which can then show
 * it without a request.
 */
import { Page } from '#/components/page/Page';
import { PagedList } from '#/components/page/PagedList';
import { usePages } from '#/components/page/usePages';
import { PageRow } from '#/components/rows/PageRow';
import { KvApi } from '#/core/api/KvApi';
import { NavigationService, useParams } from '#/core/NavigationService';
import { ServiceNoticeBlock } from '#/screens/Account/ServiceNoticeBlock';

/** The places that an organisation's contract supplies, each with what there is to say about it. */
export function AccountPremisesScreen() {
  const { accountId, organizationId } = useParams('AccountPremises');
  const contract = { account_id: accountId, organization_id: organizationId };

  // If the request for the premises fails, the error goes on to `usePages`; only the requests for
  // notices are caught here.
  const pages = usePages(12, async (part) => {
    const { premises } = (await KvApi.getPremises({ ...contract, ...part })).content;
    // These requests run side by side. `Promise.all` keeps the order of `premises`, whichever
    // reply comes first.
    const rows = premises.map(async ({ id, address, fias }) => {
      const premise = { ...contract, premise_id: id, fias };
      // Without its notice a place is still a place.
      const reply = await KvApi.getEntityPremiseAndMetersWithLastData(premise).catch(() => null);
      return { premiseId: id, address, service: reply?.content.service };
    });
    return Promise.all(rows);
  });

  return (
    <Page scrolls={false}>
      <PagedList
        pages={pages}
        renderRow={(premise, _, isLast) => (
          <>
            <ServiceNoticeBlock notice={premise.service} />
            <PageRow
              iconName="meter-device"
              title={premise.address}
              isLastElement={isLast}
              onPress={() =>
                NavigationService.navigate('AccountPremiseDetail', {
                  accountId,
                  organizationId,
                  ...premise,
                })
              }
            />
          </>
        )}
        empty="Нет объектов ресурсоснабжения"
      />
    </Page>
  );
}
