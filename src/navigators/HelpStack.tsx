import { createStack } from './createStack';
import { SoonPage } from './SoonPage';

export const HelpStack = createStack<'Help'>({
  ChatScreen: { screen: SoonPage, title: 'Помощь' },
});
