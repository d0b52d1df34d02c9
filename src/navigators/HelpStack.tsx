/*
 * Builds the help tab's stack, its chat entry page first.
 */
import { createStack } from './createStack';
import { loadedLater } from './loadedLater';
import { questions, ticketCreate } from './sharedPages';

/**
 * `AppTabs` compares the focused route with `NaumenChatScreen` to hide the tab bar, so that name
 * must match there.
 */
export const HelpStack = createStack<'Help'>({
  ChatScreen: {
    screen: loadedLater(async () => (await import('#/screens/Help/ChatTabScreen')).ChatTabScreen),
    title: 'Помощь',
  },
  NaumenChatScreen: {
    screen: loadedLater(
      async () => (await import('#/screens/Help/NaumenChatScreen')).NaumenChatScreen,
    ),
    title: 'Чат с поддержкой',
  },
  FAQScreen: questions,
  TicketCreate: ticketCreate,
});
