/*
 * Makes two calls at once and logs their steps to show that they don't overlap.
 */
import { oneByOne } from './oneByOne';

test('a call waits for the one before, also when that one fails', async () => {
  const log: string[] = [];
  const action = oneByOne(async (name: string) => {
    log.push(`${name} starts`);
    // Without this pause even overlapping calls would log in the expected order.
    await Promise.resolve();
    log.push(`${name} ends`);
    if (name === 'a') throw new Error();
  });
  await Promise.allSettled([action('a'), action('b')]);
  expect(log).toEqual(['a starts', 'a ends', 'b starts', 'b ends']);
});
