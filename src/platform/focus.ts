import type { HostInstance } from 'react-native';

/* Phones lead their readers to a new page, and back from what lay over it, by themselves. */

export type Focused = object | null;

export const followPage =
  (_page: HostInstance, _titleId?: string): (() => void) =>
  () => {};

export const lastFocused = (): Focused => null;

export function focusAgain(_element: Focused) {}

export function goOnAt(_element: Focused) {}

export function keepReachable(_area: Focused) {}
