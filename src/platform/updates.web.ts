/** A browser always loads the newest build. */
export const updateLabel = (): string | null => null;
