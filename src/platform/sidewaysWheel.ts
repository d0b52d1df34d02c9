import type { RefObject } from 'react';
import type { ScrollViewInstance } from 'react-native';

/** Phones have no wheel. */
export const useSidewaysWheel = (_row: RefObject<ScrollViewInstance | null>) => {};
