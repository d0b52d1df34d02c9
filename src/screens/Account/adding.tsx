import { Message } from '#/components/messages/Message';
import { NavigationService } from '#/core/NavigationService';
import { useAppSelector } from '#/store/store';

/** How each client kind takes another account into its cabinet. */
export const openAdding = (isEntity: boolean) =>
  NavigationService.navigate(isEntity ? 'AddContractByIdentification' : 'AddAccount');

/** Stands in for a page that works with accounts while the customer has none. */
export function NoAccounts({ purpose }: { purpose: string }) {
  const isEntity = useAppSelector((state) => state.main.isEntity);
  return (
    <Message
      text={`Прикрепите ${isEntity ? 'договор компании' : 'лицевой счет'}, чтобы ${purpose}`}
      button={{
        title: `+ Добавить ${isEntity ? 'договор' : 'лицевой счет'}`,
        onPress: () => openAdding(isEntity),
      }}
    />
  );
}
