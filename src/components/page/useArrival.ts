import { useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';
import { followPage } from '#/platform/focus';

/**
 * For the frame of whatever comes as a whole, a page or one of its steps: the focus follows there.
 * The frame takes the ref that this returns; the header's title has the given id.
 */
export function useArrival(isInFront = true, titleId?: string) {
  const frame = useRef<HostInstance>(null);
  useEffect(() => {
    if (isInFront && frame.current) return followPage(frame.current, titleId);
  }, [isInFront, titleId]);
  return frame;
}
