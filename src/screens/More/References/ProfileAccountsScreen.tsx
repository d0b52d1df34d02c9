/*
 * Lists the organisations from the account slice with the contracts of each. It only reads the
 * store and starts no loading itself. OrganizationTitle heads each block and offers the removal,
 * and pressing a contract opens its details by id.
 */
import { ObjectsError } from '#/components/page/ObjectsError';
import { Page } from '#/components/page/Page';
import { PageContentBlock } from '#/components/page/PageContentBlock';
import { ShortNumberBadge } from '#/components/pictures/ShortNumberBadge';
import { PageRow } from '#/components/rows/PageRow';
import { NavigationService } from '#/core/NavigationService';
import { useAppSelector } from '#/store/store';
import { OrganizationTitle } from './OrganizationTitle';

/** The customer's organisations with all their contracts, hidden ones too. */
export function ProfileAccountsScreen() {
  const { objects, objectsLoading, objectsLoadingError } = useAppSelector((state) => state.account);
  // Objects that are already there win over a later loading error; the error page is for an empty
  // list.
  if (objectsLoadingError && !objects.length) return <ObjectsError />;
  // Loading, too, is shown only while the list is empty, so a reload in the background doesn't
  // cover the contracts.
  return (
    <Page
      isLoading={!objects.length && objectsLoading}
      empty={!objects.length && 'У вас нет ни одного объекта'}
    >
      {objects.map((organization, place) => (
        <PageContentBlock key={organization.id} separated={place < objects.length - 1}>
          <OrganizationTitle organization={organization} />
          {organization.accounts.map(({ id, number, short_number }, index) => (
            <PageRow
              key={id}
              left={<ShortNumberBadge text={short_number} />}
              title={`Договор №${number}`}
              rightIconName="chevron-right"
              isLastElement={index === organization.accounts.length - 1}
              onPress={() =>
                NavigationService.navigate('ProfileAccountDetail', { accountId: id, number })
              }
            />
          ))}
        </PageContentBlock>
      ))}
    </Page>
  );
}
