import { loadedLater } from './loadedLater';

/** A new appeal; customers who can't sign in write one too. */
export const ticketCreate = {
  screen: loadedLater(
    async () => (await import('#/screens/Tickets/TicketCreateScreen')).TicketCreateScreen,
  ),
  title: 'Новое обращение',
};
