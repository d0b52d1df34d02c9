import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  codegenNativeCommands,
  findNodeHandle,
  PixelRatio,
  requireNativeComponent,
  StyleSheet,
  UIManager,
  View,
  type ViewInstance,
  type ViewProps,
} from 'react-native';
import { type ChatProps, chatArguments } from './chatArguments';

/** From the contact centre's own kit, which a build may be without. */
const NAME = 'NaumenChatViewManager';
const NativeChat = UIManager.hasViewManagerConfig(NAME)
  ? requireNativeComponent<ViewProps>(NAME)
  : undefined;

interface Commands {
  create: (view: ViewInstance, ...chat: ReturnType<typeof chatArguments>) => void;
}
const commands = codegenNativeCommands<Commands>({ supportedCommands: ['create'] });

/** The view isn't there yet when React has drawn it. */
const CREATION_DELAY = 100;

export const hasConsultantChat = !!NativeChat;

/** The conversation with the consultants; takes the free space. */
export function ConsultantChat(props: ChatProps) {
  const view = useRef<ViewInstance>(null);
  const [size, setSize] = useState({ width: 0, height: 0 });

  const create = useEffectEvent(() => {
    const tag = findNodeHandle(view.current);
    if (view.current && tag) commands.create(view.current, ...chatArguments(tag, props));
  });
  useEffect(() => {
    const timer = setTimeout(() => create(), CREATION_DELAY);
    return () => clearTimeout(timer);
  }, []);

  return (
    <View
      onLayout={({ nativeEvent: { layout } }) =>
        // The view measures in the points of the screen itself.
        setSize({
          width: PixelRatio.getPixelSizeForLayoutSize(layout.width),
          height: PixelRatio.getPixelSizeForLayoutSize(layout.height),
        })
      }
      style={styles.place}
    >
      {NativeChat && <NativeChat ref={view} style={size} />}
    </View>
  );
}

const styles = StyleSheet.create({ place: { flex: 1, overflow: 'hidden' } });
