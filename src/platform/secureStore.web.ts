/** Only the vault keeps secrets in browsers, and it needs no store for them. */
export const secureStore = {
  get: async (): Promise<string | null> => null,
  set: async (_key: string, _value: string): Promise<void> => {},
  remove: async (): Promise<void> => {},
};
