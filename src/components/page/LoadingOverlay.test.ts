/*
 * Checks that `withLoading` refuses a second action while the first is pending, and takes one
 * again afterwards.
 */
import { isCancelled } from '#/core/api/failure';
import { withLoading } from './LoadingOverlay';

test('a second press starts nothing before the first one is answered', async () => {
  let answer = () => {};
  const send = jest.fn(
    () =>
      new Promise<void>((resolve) => {
        answer = resolve;
      }),
  );
  const first = withLoading(send);
  const second = await withLoading(send).catch((error: unknown) => error);
  expect(isCancelled(second)).toBe(true);
  expect(send).toHaveBeenCalledTimes(1);

  answer();
  // Lets the `finally` of the first call clear the running action before the next one starts.
  await first;
  withLoading(send);
  expect(send).toHaveBeenCalledTimes(2);
});
