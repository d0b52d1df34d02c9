/*
 * Draws the steps as numbered circles joined by lines, with the current title beneath, and
 * disappears while the keyboard is open. It holds no position of its own: current and reachable
 * come from the parent, and a press merely reports the wanted step. Each new title is also
 * announced to screen readers.
 */
import { Fragment, useEffect, useState } from 'react';
import { AccessibilityInfo, Keyboard, Pressable, StyleSheet, Text, View } from 'react-native';
import { colors, fonts, inks, layout } from '#/components/style/theme';

interface Props {
  title: string;
  count: number;
  /**
   * Zero-based, as are reachable and the argument of onPress; only the drawn number and the label
   * add 1.
   */
  current: number;
  /** The last step that can be gone to without "next". */
  reachable: number;
  /**
   * Pressing the circle marked 3 calls this with 2. Steps beyond reachable are disabled and do not
   * call it.
   */
  onPress: (step: number) => void;
}

/** The steps by number, and what the current one asks for. The keyboard needs the room for itself. */
export function StepHeader({ title, count, current, reachable, onPress }: Props) {
  // Changes only on keyboard events, so a header mounted while the keyboard is already open stays
  // visible until the next one.
  const [isTyping, setTyping] = useState(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setTyping(true)),
      Keyboard.addListener('keyboardDidHide', () => setTyping(false)),
    ];
    // The subscriptions belong to the Keyboard module and would outlive the component, calling
    // setTyping after it is gone.
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  // Phones lead their readers to new pages only, not to what changes on one.
  useEffect(() => AccessibilityInfo.announceForAccessibility(title), [title]);
  // Returns below the effects on purpose: the component stays mounted while hidden, so the hide
  // listener can bring it back and titles are still announced.
  if (isTyping) return null;

  return (
    <View style={styles.header}>
      <View style={styles.steps}>
        {Array.from({ length: count }, (_, step) => {
          // With count 4, reachable 2 and current 1, circles 1 to 3 have an orange ring and can be
          // pressed, circle 2 is also filled, and circle 4 is grey and disabled. The lines before
          // 2 and 3 are orange, the one before 4 is not.
          const isReachable = step <= reachable;
          const isCurrent = step === current;
          return (
            <Fragment key={step}>
              {step > 0 && <View style={[styles.line, isReachable && styles.orange]} />}
              <Pressable
                role="button"
                aria-label={`Шаг ${step + 1}`}
                aria-current={isCurrent && 'step'}
                disabled={!isReachable}
                onPress={() => onPress(step)}
                style={styles.touch}
              >
                <View
                  style={[styles.circle, isReachable && styles.ring, isCurrent && styles.orange]}
                >
                  <Text
                    style={[
                      styles.number,
                      isReachable && styles.reachable,
                      isCurrent && styles.current,
                    ]}
                  >
                    {step + 1}
                  </Text>
                </View>
              </Pressable>
            </Fragment>
          );
        })}
      </View>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
    </View>
  );
}

/**
 * Later entries in a style array win, so ring, orange, reachable and current only need to override
 * the grey defaults of circle, line and number.
 */
const styles = StyleSheet.create({
  header: {
    paddingHorizontal: layout.PAGE_PADDING,
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.GAINSBOROUGH,
    backgroundColor: colors.WHITE,
  },
  steps: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
  touch: { padding: 8 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 28,
    height: 28,
    borderWidth: 2,
    borderColor: colors.GAINSBOROUGH,
    borderRadius: 14,
  },
  ring: { borderColor: colors.CARROT_ORANGE },
  orange: { backgroundColor: colors.CARROT_ORANGE },
  line: { width: 16, height: 2, backgroundColor: colors.GAINSBOROUGH },
  number: { ...fonts.FONT_B13, color: inks.GRAY },
  reachable: { color: inks.ORANGE },
  current: { color: colors.WHITE },
  title: { ...fonts.FONT_B17S, color: colors.GRAYISH_BLUE, textAlign: 'center' },
});
