/** A browser always loads the newest build. */
export const updateLabel = (): string | null => null;

/**
 * A script that can't be loaded may have gone with the build that needed it: then the newest build
 * takes the place of this one. Any other failure is passed on.
 */
export async function replaceOldBuild(failure: unknown): Promise<never> {
  const answer = await fetch('/', { cache: 'no-store' });
  const newest = answer.ok ? await answer.text() : '';
  const own = Array.from(document.querySelectorAll('script[defer]'), (script) =>
    script.getAttribute('src'),
  );
  if (!newest || own.every((file) => file && newest.includes(file))) throw failure;
  location.reload();
  return new Promise(() => {});
}
