/*
 * Marks the start of a `move_profile` analytics event, then navigates to the profile.
 */
import { EventsService } from '#/core/analytics';
import { NavigationService } from '#/core/NavigationService';

export function openProfile() {
  EventsService.setStartEvent('move_profile', { actionId: 'MnPrfl' });
  NavigationService.navigate('Profile');
}
