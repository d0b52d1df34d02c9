import { EventsService } from '#/core/analytics';
import { NavigationService } from '#/core/NavigationService';

/** An organisation writes to the company about anything. */
export function writeFeedback() {
  EventsService.setStartEvent('open_create_ticket_screen', { actionId: 'OpenCreateTicketScrn' });
  NavigationService.navigate('TicketCreate', { call_type: 'more_feedback' });
}
