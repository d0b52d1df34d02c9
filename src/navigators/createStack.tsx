import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import type { ComponentType, ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { HeaderTitle } from '#/components/page/HeaderTitle';
import { SplitView } from '#/components/page/SplitView';
import { colors } from '#/components/style/theme';
import { NavigationService } from '#/core/NavigationService';
import type { RouteName, RouteParams, StackName, stacks } from '#/core/routes';
import { device, useIsTablet } from '#/platform/device';
import { Guarded } from '#/screens/Start/Guarded';
import { keepingOpened } from './keepingOpened';
import { openingAnew } from './openingAnew';

type Text<Name extends RouteName> =
  string | ((params: Partial<NonNullable<RouteParams[Name]>>) => string | undefined);

/** What a stack shows under one route. */
export interface Page<Name extends RouteName> {
  screen: ComponentType;
  /** Header texts. A page without a title has no header, or draws its own. */
  title?: Text<Name>;
  subtitle?: Text<Name>;
  /** A subtitle whose end matters most: the house and the flat. */
  address?: Text<Name>;
  /** Anything else that the header needs, such as `darkHeader`. */
  options?: NativeStackNavigationOptions;
  /** Leads on when the customer has gone back from the page, whichever way. */
  onBack?: (params: NonNullable<RouteParams[Name]>) => void;
}

type Name<Stack extends StackName> = (typeof stacks)[Stack][number];

/** One page for every route that `routes.ts` lists for the stack. */
type Pages<Stack extends StackName> = {
  [Route in Name<Stack>]: Page<Route>;
};

/** Phones' own titles grow with the system's letters, and are cut; a browser's would touch the arrow. */
const titleWith = (subtitle?: string, keepsEnd = false): NativeStackNavigationOptions => ({
  headerTitle: ({ children, tintColor }) => (
    <HeaderTitle title={children} {...{ subtitle, keepsEnd, tintColor }} />
  ),
});

/** Header and transition with which every stack starts. */
export const defaultOptions: NativeStackNavigationOptions = {
  headerShadowVisible: true,
  headerTitleAlign: 'center',
  ...titleWith(),
  headerBackButtonDisplayMode: 'minimal',
  headerTintColor: colors.GRAYISH_BLUE,
  contentStyle: { backgroundColor: colors.WHITE },
  animation: device.os === 'android' ? 'fade_from_bottom' : 'default',
  // Phones name their own arrow in the customer's language. In a browser it would be English, and a
  // picture that comes only while there is a connection.
  ...(device.isWeb && {
    headerLeft: ({ canGoBack, tintColor }) =>
      canGoBack && (
        <IconButton
          name="arrow-left"
          size={24}
          color={tintColor}
          label="Назад"
          onPress={NavigationService.goBack}
          style={styles.back}
        />
      ),
  }),
};

export const darkHeader: NativeStackNavigationOptions = {
  headerStyle: { backgroundColor: colors.GRAYISH_BLUE },
  headerTintColor: colors.WHITE,
};

function optionsOf({ title, subtitle, address, options }: Page<RouteName>, params: object = {}) {
  const textOf = (text?: Text<RouteName>) => (typeof text === 'function' ? text(params) : text);
  const place = textOf(address);
  return {
    headerShown: title !== undefined,
    title: textOf(title) ?? '',
    ...titleWith(place || textOf(subtitle), !!place),
    ...options,
  };
}

/** A page that can't be drawn leaves the others in reach. */
export const guarded = ({ children }: { children: ReactElement }) => <Guarded>{children}</Guarded>;

/**
 * The stack of one tab, or of the signed-out application, from a table of its pages. Where it is
 * `split` on tablets, the page beside it opens pages through `NavigationService`, as everywhere.
 */
export function createStack<Stack extends StackName>(
  pages: Pages<Stack>,
  split?: { beside: Name<Stack>; first: Name<Stack>[] },
) {
  const Stack = createNativeStackNavigator();
  const rows = Object.entries(pages as unknown as Record<string, Page<RouteName>>);
  const Beside = split && pages[split.beside].screen;
  const router: typeof openingAnew = (original) => ({
    ...openingAnew(original),
    ...(split && keepingOpened(split)(original)),
  });

  return function PageStack() {
    const isSplit = useIsTablet() && Beside;
    const stack = (
      <Stack.Navigator
        screenOptions={defaultOptions}
        screenLayout={guarded}
        UNSTABLE_router={router}
      >
        {rows
          .filter(([name]) => !isSplit || name !== split?.beside)
          .map(([name, page]) => (
            <Stack.Screen
              key={name}
              name={name}
              component={page.screen}
              options={({ route }) => optionsOf(page, route.params)}
              listeners={({ route }) => ({
                beforeRemove: ({ data }) => {
                  const isBack = data.action.type === 'GO_BACK' || data.action.type === 'POP';
                  // The page itself goes first.
                  if (isBack) setTimeout(() => page.onBack?.(route.params ?? {}));
                },
              })}
            />
          ))}
      </Stack.Navigator>
    );
    return <SplitView master={isSplit && guarded({ children: <Beside /> })} detail={stack} />;
  };
}

const styles = StyleSheet.create({ back: { marginHorizontal: 4 } });
