import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { getFocusedRouteNameFromRoute, useIsFocused } from '@react-navigation/native';
import { type ComponentType, type ReactElement, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { IconName } from '#/components/pictures/glyphs';
import { Icon } from '#/components/pictures/Icon';
import { fonts, inks } from '#/components/style/theme';
import type { TabName } from '#/core/routes';
import { useIsTablet } from '#/platform/device';
import { useAppSelector } from '#/store/store';
import { AccountsStack } from './AccountsStack';
import { HelpStack } from './HelpStack';
import { MetersStack } from './MetersStack';
import { MoreStack } from './MoreStack';
import { PaymentStack } from './PaymentStack';

const TABS: { name: TabName; stack: ComponentType; label: string; icon: IconName }[] = [
  { name: 'Accounts', stack: AccountsStack, label: 'Главная', icon: 'home' },
  { name: 'Meters', stack: MetersStack, label: 'Показания', icon: 'meter-device-alt' },
  { name: 'Payment', stack: PaymentStack, label: 'Оплата', icon: 'wallet' },
  { name: 'Help', stack: HelpStack, label: 'Помощь', icon: 'chat-clouds' },
  { name: 'More', stack: MoreStack, label: 'Ещё', icon: 'dots' },
];

/** What a demonstration shows; pages of the other tabs still open from there. */
const DEMO_TABS: TabName[] = ['Accounts', 'Meters'];

const HOME_HEAD_START = 1000;
const BAR_HEIGHT = 56;

const Tabs = createBottomTabNavigator();

/** Browsers keep the pages of other tabs where they are: the keyboard must not get lost in them. */
function TabPage({ children }: { children: ReactElement }) {
  const behind = { inert: !useIsFocused() };
  return (
    <View {...behind} style={styles.page}>
      {children}
    </View>
  );
}

export function AppTabs() {
  const { bottom } = useSafeAreaInsets();
  const isTablet = useIsTablet();
  const isDemo = useAppSelector((state) => state.auth.isDemoModeActivated);
  // Five labels fill a small phone's width to the last point.
  const { width } = useWindowDimensions();
  // The other tabs are made ready behind the home screen, not before it.
  const [isHomeShown, setIsHomeShown] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsHomeShown(true), HOME_HEAD_START);
    return () => clearTimeout(timer);
  }, []);

  const isBlocked = (name: TabName) => !!isDemo && !DEMO_TABS.includes(name);

  return (
    <Tabs.Navigator
      screenLayout={({ children }) => <TabPage>{children}</TabPage>}
      screenOptions={{
        headerShown: false,
        lazy: !isHomeShown,
        tabBarActiveTintColor: inks.ORANGE,
        tabBarInactiveTintColor: inks.GRAY,
        tabBarLabelStyle: isTablet
          ? fonts.FONT_C13
          : { ...fonts.FONT_C12, fontSize: Math.min(12, width / 29), maxWidth: '120%' },
        // Left to itself, a low window has them beside the icons, where they are cut.
        tabBarLabelPosition: isTablet ? 'beside-icon' : 'below-icon',
        tabBarAllowFontScaling: false,
        tabBarStyle: { height: BAR_HEIGHT + bottom },
        tabBarHideOnKeyboard: true,
      }}
    >
      {TABS.map(({ name, stack, label, icon }) => (
        <Tabs.Screen
          key={name}
          name={name}
          component={stack}
          options={({ route }) => ({
            title: label,
            tabBarIcon: ({ color }) => (
              <View style={isBlocked(name) && styles.blocked}>
                <Icon name={icon} size={23} color={color} />
              </View>
            ),
            // The conversation needs the whole height.
            ...(getFocusedRouteNameFromRoute(route) === 'NaumenChatScreen' && {
              tabBarStyle: { display: 'none' },
            }),
          })}
          listeners={{
            tabPress: (press) => {
              if (isBlocked(name)) press.preventDefault();
            },
          }}
        />
      ))}
    </Tabs.Navigator>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, blocked: { opacity: 0.5 } });
