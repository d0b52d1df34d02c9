import { type ReactNode, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Animated, Modal, StyleSheet, View } from 'react-native';
import { ScrollArea } from '#/components/page/ScrollArea';
import { colors, layout } from '#/components/style/theme';
import { useAppearance } from '#/components/style/useAppearance';
import { OnSheet } from './OnSheet';

interface Props {
  visible: boolean;
  /** The customer wants to close the dialog; `visible` is expected to turn false. */
  onClose: () => void;
  /** What the dialog is about, for those who don't see it. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  /** Off for content that scrolls by itself. */
  scrolls?: boolean;
  children: ReactNode;
}

/** A box in the middle of the dimmed screen. */
export function InfoModalCenter({
  visible,
  onClose,
  label,
  style,
  scrolls = true,
  children,
}: Props) {
  const { shown, isPresent, isMoving } = useAppearance(visible);
  // What the box held stays in it while it fades.
  const [content, setContent] = useState(children);
  if (visible && content !== children) setContent(children);
  if (!isPresent) return null;

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      aria-label={label}
      onRequestClose={onClose}
    >
      <Animated.View
        onStartShouldSetResponder={() => true}
        onResponderRelease={({ target, currentTarget }) => {
          if (target === currentTarget) onClose();
        }}
        style={[styles.backdrop, { opacity: shown }]}
      >
        <Animated.View tabIndex={-1} style={[styles.box, style]}>
          <OnSheet isOpen={visible}>
            {scrolls ? (
              <ScrollArea bounces={false} style={styles.scroller}>
                {content}
              </ScrollArea>
            ) : (
              content
            )}
          </OnSheet>
        </Animated.View>
      </Animated.View>
      {isMoving && <View style={StyleSheet.absoluteFill} />}
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: layout.PAGE_PADDING,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  box: {
    width: '100%',
    maxWidth: 500,
    maxHeight: '70%',
    overflow: 'hidden',
    borderRadius: 20,
    backgroundColor: colors.WHITE,
  },
  scroller: { flexGrow: 0, flexShrink: 1 },
});
