/*
 * Builds the sign-in stack, whose single route shows `SoonPage`.
 */
import { createStack } from './createStack';
import { SoonPage } from './SoonPage';

export const AuthStack = createStack<'Auth'>({
  ClientType: { screen: SoonPage },
});
