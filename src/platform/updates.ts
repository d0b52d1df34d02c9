import * as Updates from 'expo-updates';

/** Short name of the over-the-air update that runs; nothing when it is the installed build. */
export const updateLabel = (): string | null =>
  Updates.isEmbeddedLaunch ? null : (Updates.updateId?.slice(0, 8) ?? null);

/** Phones carry all scripts in one build. */
export async function replaceOldBuild(failure: unknown): Promise<never> {
  throw failure;
}
