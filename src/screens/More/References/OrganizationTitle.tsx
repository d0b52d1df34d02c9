import { withLoading } from '#/components/page/LoadingOverlay';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { PageRow } from '#/components/rows/PageRow';
import { colors, inks } from '#/components/style/theme';
import type { AccountObject } from '#/core/api/records';
import { showFailure } from '#/core/showFailure';
import { deleteOrganization } from '#/store/slices/account/changes';
import { useAppDispatch } from '#/store/store';

/** Heads the contracts of an organisation, and removes it from the cabinet. */
export function OrganizationTitle({ organization }: { organization: AccountObject }) {
  const dispatch = useAppDispatch();

  // The organisation leaves the list, and this title with it, when the server has agreed.
  const remove = () =>
    withLoading(() => dispatch(deleteOrganization(organization.id))).catch(showFailure);

  return (
    <>
      <PageContentTitle title={organization.name ?? ''} />
      <PageRow
        title="Удалить организацию"
        titleStyle={{ color: inks.RED }}
        iconName="Delete"
        iconBackgroundColor={colors.DEEP_CARMINE_PINK}
        onPress={remove}
      />
    </>
  );
}
