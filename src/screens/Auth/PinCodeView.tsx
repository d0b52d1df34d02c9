import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { HostInstance } from 'react-native';
import { AccessibilityInfo, ScrollView, StyleSheet, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Touchable } from '#/components/buttons/Touchable';
import { fonts, layout } from '#/components/style/theme';
import { changeUser } from './changeUser';
import { PinCodeKeyboard, type PinShortcut } from './PinCodeKeyboard';
import { PinCodeSymbols } from './PinCodeSymbols';
import { PIN_LENGTH } from './pinCode';
import { pinLooks } from './pinLooks';

interface Props {
  theme: keyof typeof pinLooks;
  header: ReactNode;
  prompt: string;
  /** Takes a complete entry; answers with what is wrong with it. */
  onEntered: (pin: string) => string | undefined;
  /** Off where there is no PIN yet that could be forgotten. */
  showForgotPassword?: boolean;
  shortcut?: PinShortcut;
}

/** A page on which a PIN is entered, by touch or on the keyboard of a computer. */
export function PinCodeView({
  theme,
  header,
  prompt,
  onEntered,
  showForgotPassword = true,
  shortcut,
}: Props) {
  const look = pinLooks[theme];
  const page = useRef<HostInstance>(null);
  // Not in the state: fast digits don't wait until the former one is drawn.
  const typed = useRef('');
  const [count, setCount] = useState(0);
  const [problem, setProblem] = useState<string>();
  // Shows the last digit for a moment: the next entry can begin at once.
  const [isComplete, setComplete] = useState(false);

  // Keys that are pressed reach the page from the start.
  useLayoutEffect(() => page.current?.focus(), []);

  useEffect(() => AccessibilityInfo.announceForAccessibility(prompt), [prompt]);

  useEffect(() => {
    if (!isComplete) return;
    const timer = setTimeout(() => setComplete(false), 300);
    return () => clearTimeout(timer);
  }, [isComplete]);

  const change = (entry: string) => {
    typed.current = entry;
    setCount(entry.length);
  };

  const enter = (digit: string) => {
    setProblem(undefined);
    const entry = typed.current + digit;
    if (entry.length < PIN_LENGTH) return change(entry);

    change('');
    setComplete(true);
    const answer = onEntered(entry);
    if (!answer) return;
    setProblem(answer);
    AccessibilityInfo.announceForAccessibility(answer);
  };

  const erase = () => change(typed.current.slice(0, -1));

  return (
    <View
      ref={page}
      tabIndex={-1}
      onKeyDown={({ nativeEvent: { key } }) => {
        if (/^\d$/.test(key)) enter(key);
        if (key === 'Backspace') erase();
      }}
      style={[styles.page, { backgroundColor: look.background }]}
    >
      <SafeAreaView style={styles.page}>
        <ScrollView bounces={false} contentContainerStyle={styles.content}>
          <View style={styles.header}>{header}</View>
          <View style={styles.entry}>
            <Text role="status" style={[styles.prompt, { color: look.ink }]}>
              {prompt}
            </Text>
            <PinCodeSymbols
              look={look}
              count={count || (isComplete ? PIN_LENGTH : 0)}
              isWrong={!!problem}
            />
            <Text role="alert" style={[styles.problem, { color: look.error }]}>
              {problem}
            </Text>
            <PinCodeKeyboard look={look} onDigit={enter} onErase={erase} shortcut={shortcut} />
          </View>
          <View style={styles.footer}>
            {showForgotPassword && (
              <Touchable onPress={changeUser} style={styles.link}>
                <Text style={[fonts.FONT_B15R, { color: look.ink }]}>Забыли пин-код?</Text>
              </Touchable>
            )}
          </View>
        </ScrollView>
      </SafeAreaView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, outlineWidth: 0 },
  // Scrolls only in low windows or with very large system text.
  content: { flexGrow: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: layout.APP_BAR_HEIGHT,
    paddingHorizontal: 10,
  },
  entry: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  prompt: { ...fonts.FONT_B17S, textAlign: 'center' },
  problem: { ...fonts.FONT_B15S, minHeight: 20, marginBottom: 16, textAlign: 'center' },
  footer: { alignItems: 'center', minHeight: 64 },
  link: { justifyContent: 'center', minHeight: layout.TOUCH, paddingHorizontal: 20 },
});
