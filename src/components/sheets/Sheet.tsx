import { type ReactNode, useState } from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  Modal,
  PanResponder,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CloseButton } from '#/components/buttons/CloseButton';
import { ScrollArea } from '#/components/page/ScrollArea';
import { moveTo } from '#/components/style/motion';
import { colors, fonts, layout } from '#/components/style/theme';
import { useAppearance } from '#/components/style/useAppearance';
import { OnSheet } from './OnSheet';

interface Props {
  visible: boolean;
  /** The customer wants to close the sheet; `visible` is expected to turn false. */
  onClose: () => void;
  /** The sheet has gone, whoever closed it: the time to open something else. */
  onClosed?: () => void;
  title?: string;
  /** What a sheet without a title is called, for those who don't see it. */
  label?: string;
  /** Stands in place of the title, which is then only read out. */
  header?: ReactNode;
  /** Share of the window's height; without it the sheet is as high as its content. */
  height?: number;
  /** Off for content that scrolls by itself, such as a list. */
  scrolls?: boolean;
  children: ReactNode;
}

/** A panel that slides up over everything. Its content starts afresh at every opening. */
export function Sheet({ visible, onClose, onClosed, ...panel }: Props) {
  const { shown, isPresent, isMoving } = useAppearance(visible, onClosed);
  // What the sheet held stays on it while it moves away.
  const [content, setContent] = useState(panel);
  if (visible && content.children !== panel.children) setContent(panel);
  if (!isPresent) return null;

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      aria-label={content.title ?? content.label}
      onRequestClose={onClose}
    >
      <Animated.View
        style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: shown }]}
        onStartShouldSetResponder={() => true}
        onResponderRelease={onClose}
      />
      <KeyboardAvoidingView behavior="padding" pointerEvents="box-none" style={styles.place}>
        <OnSheet isOpen={visible}>
          <Panel {...content} shown={shown} onClose={onClose} />
        </OnSheet>
      </KeyboardAvoidingView>
      {isMoving && <View style={StyleSheet.absoluteFill} />}
    </Modal>
  );
}

interface PanelProps extends Omit<Props, 'visible' | 'onClosed' | 'label'> {
  shown: Animated.Value;
}

const DRAG_TO_CLOSE = 50;

function Panel({ title, header, height, scrolls = true, children, shown, onClose }: PanelProps) {
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const [panelHeight, setPanelHeight] = useState(window.height);
  const [drag] = useState(() => new Animated.Value(0));

  const dragging = PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dx, dy }) => dy > 5 && dy > Math.abs(dx),
    onPanResponderMove: (_, { dy }) => drag.setValue(Math.max(dy, 0)),
    onPanResponderRelease: (_, { dy, vy }) => {
      if (dy > DRAG_TO_CLOSE || vy > 1) onClose();
      moveTo(drag, 0).start();
    },
    onPanResponderTerminate: () => moveTo(drag, 0).start(),
  });

  const hidden = shown.interpolate({ inputRange: [0, 1], outputRange: [panelHeight, 0] });
  const bottom = Math.max(insets.bottom, layout.PAGE_PADDING);

  return (
    <Animated.View
      tabIndex={-1}
      onLayout={({ nativeEvent }) => setPanelHeight(nativeEvent.layout.height)}
      style={[
        styles.panel,
        { marginTop: insets.top + 40 },
        height !== undefined && { height: height * window.height },
        { transform: [{ translateY: Animated.add(hidden, drag) }] },
      ]}
    >
      <View {...dragging.panHandlers}>
        <View style={styles.grabBar} />
        {header ??
          (!!title && (
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
          ))}
      </View>
      <CloseButton size={20} color={colors.SLATE_GRAY} onPress={onClose} style={styles.cross} />
      {scrolls ? (
        <ScrollArea
          bounces={false}
          keyboardShouldPersistTaps="handled"
          style={styles.scroller}
          contentContainerStyle={[styles.content, { paddingBottom: bottom }]}
        >
          {children}
        </ScrollArea>
      ) : (
        children
      )}
    </Animated.View>
  );
}

/** The button of a sheet whose content scrolls by itself: stays below it, clear of the edge. */
export function SheetFooter({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.footer, { paddingBottom: Math.max(bottom, layout.PAGE_PADDING) }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  place: { flex: 1, justifyContent: 'flex-end', alignItems: 'center' },
  panel: {
    // The keyboard takes from its height, not from its top.
    flexShrink: 1,
    width: '100%',
    maxWidth: 640,
    minHeight: 90,
    overflow: 'hidden',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: colors.WHITE,
  },
  grabBar: {
    alignSelf: 'center',
    width: 36,
    height: 4,
    marginTop: 8,
    marginBottom: 16,
    borderRadius: 2,
    backgroundColor: colors.SILVER,
  },
  // The content of a sheet without a title begins beside it.
  cross: { position: 'absolute', zIndex: 1, top: 17, right: 4 },
  title: {
    ...fonts.FONT_B17S,
    color: colors.GRAYISH_BLUE,
    paddingLeft: layout.PAGE_PADDING,
    paddingRight: 56,
    paddingBottom: 12,
  },
  scroller: { flexGrow: 0, flexShrink: 1 },
  content: { flexGrow: 1 },
  footer: {
    borderTopWidth: 1,
    borderTopColor: colors.GAINSBOROUGH,
    padding: layout.PAGE_PADDING,
  },
});
