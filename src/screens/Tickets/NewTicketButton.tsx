/*
 * Opens a new appeal of the call type `help` for the account and object in the current route,
 * passing `objectId` on under the name `organizationId` that the appeal's route expects.
 */
import { IconButton } from '#/components/buttons/IconButton';
import { NavigationService, useParams } from '#/core/NavigationService';
import type { RouteParams } from '#/core/routes';

export const writeTicket = ({ accountId, objectId }: RouteParams['Tickets']) =>
  NavigationService.navigate('TicketCreate', {
    id: accountId,
    organizationId: objectId,
    call_type: 'help',
  });

/** Stands in the header of an account's appeals. */
export function NewTicketButton() {
  const route = useParams('Tickets');
  return <IconButton name="edit" label="Создать обращение" onPress={() => writeTicket(route)} />;
}
