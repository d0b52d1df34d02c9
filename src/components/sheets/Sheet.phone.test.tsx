/*
 * Renders two sheets side by side, the second asking to be visible from the start, and checks with
 * fake timers that they take turns.
 */
import { act } from 'react';
import { Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { createRoot } from 'test-renderer';
import { Sheet } from './Sheet';

/**
 * Given up front, because the provider would otherwise wait for a native measurement before
 * drawing its children.
 */
const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, bottom: 34, left: 0, right: 0 },
};

test('a sheet tells that it has closed, and the next one opens, only when it has left the screen', async () => {
  jest.useFakeTimers();
  const root = createRoot();
  // The texts found in the rendered tree, in order; null when neither sheet is there.
  const seen = () => JSON.stringify(root.container.toJSON()).match(/Первый|Второй/g);
  const whenClosed = jest.fn(() => expect(seen()).toBe(null));
  const draw = (isFirstOpen: boolean) =>
    act(async () =>
      root.render(
        <SafeAreaProvider initialMetrics={metrics}>
          <Sheet visible={isFirstOpen} onClose={() => {}} onClosed={whenClosed}>
            <Text>Первый</Text>
          </Sheet>
          <Sheet visible onClose={() => {}}>
            <Text>Второй</Text>
          </Sheet>
        </SafeAreaProvider>,
      ),
    );
  await draw(true);
  expect(seen()).toEqual(['Первый']);
  await draw(false);
  // The movement, then the moment after it.
  await act(async () => jest.runAllTimers());
  await act(async () => jest.runAllTimers());
  // Also proves that the expectation inside the mock has run at all.
  expect(whenClosed).toHaveBeenCalledTimes(1);
  expect(seen()).toEqual(['Второй']);
});
