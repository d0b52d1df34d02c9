/*
 * Chooses the rows by customer type and number of objects. Adding is offered to both types,
 * deleting an account to private customers, and the two contract rows to organisations with at
 * least two objects.
 */
import { MenuBlock } from '#/components/rows/MenuBlock';
import { NavigationService } from '#/core/NavigationService';
import { openAdding } from '#/screens/Account/adding';
import { useAppSelector } from '#/store/store';

/** Stand below the accounts: what can be done with the list of them. */
export function HomeActions() {
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const count = useAppSelector((state) => state.account.objects.length);
  // With an empty list the greeting on the home page has its own button for adding.
  if (count === 0) return null;
  return (
    <MenuBlock
      rows={[
        {
          iconName: 'plus',
          title: isEntity ? 'Добавить организацию' : 'Добавить лицевой счет',
          onPress: () => openAdding(isEntity),
        },
        !isEntity && {
          iconName: 'Delete',
          title: 'Удалить лицевой счет',
          onPress: () => NavigationService.navigate('DeleteAccountsScreen'),
        },
        ...(isEntity && count > 1 ? organizationRows : []),
      ]}
    />
  );
}

const openContracts = () => NavigationService.navigate('HideContracts');

/**
 * The const assertion keeps the icon names as literal types instead of widening them to string.
 */
const organizationRows = [
  { iconName: 'Delete', title: 'Удалить организацию', onPress: openContracts },
  { iconName: 'eye-crossed', title: 'Скрыть договоры', onPress: openContracts },
] as const;
