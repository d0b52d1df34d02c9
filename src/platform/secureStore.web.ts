/** Only the vault keeps secrets in browsers, and it needs no store for them. */
export const secureStore = {
  get: async (): Promise<string | null> => null,
  remove: async (): Promise<void> => {},
};
