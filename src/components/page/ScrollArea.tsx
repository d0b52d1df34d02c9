import { type Ref, useImperativeHandle, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps } from 'react-native';
import { keepReachable } from '#/platform/focus';

interface Props extends Omit<ScrollViewProps, 'onLayout' | 'onContentSizeChange'> {
  ref?: Ref<ScrollViewInstance>;
}

/** A scroll view for any content: what holds nothing to press can still be scrolled by keyboard. */
export function ScrollArea({ ref, ...rest }: Props) {
  const area = useRef<ScrollViewInstance>(null);
  // With a control for refreshing it is another element.
  useImperativeHandle(ref, () => area.current as ScrollViewInstance, [!rest.refreshControl]);
  const settle = () => keepReachable(area.current);
  return <ScrollView {...rest} ref={area} onLayout={settle} onContentSizeChange={settle} />;
}
