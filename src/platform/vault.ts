import { secureStore } from './secureStore';

/** Where a secret is: the record that needs it keeps this in its place. */
export type Slot = number | string;

const COUNT = 'korvilan.secrets';
const entryOf = (slot: Slot) => `korvilan.secret.${slot}`;

/**
 * Secrets in numbered slots of the secure store. A changed secret gets a slot of its own, so a
 * record that names slots stays true even if the process ends between two writes.
 */
export async function openVault() {
  // The secure store can't list its entries, so it also remembers how many slots were ever used.
  let count = Number(await secureStore.get(COUNT).catch(() => 0));
  const taken = new Set<Slot>(Array.from({ length: count }, (_, index) => index + 1));
  const slots = new Map<string, Slot>();

  return {
    async read(slot: Slot) {
      const secret = await secureStore.get(entryOf(slot)).catch(() => null);
      if (secret) slots.set(secret, slot);
      return secret;
    },

    async keep(secret: string): Promise<Slot> {
      const known = slots.get(secret);
      if (known) return known;
      let slot = 1;
      while (taken.has(slot)) slot++;
      if (slot > count) {
        await secureStore.set(COUNT, String(slot));
        count = slot;
      }
      await secureStore.set(entryOf(slot), secret);
      taken.add(slot);
      slots.set(secret, slot);
      return slot;
    },

    /** Erases every secret in another slot than these. */
    async keepOnly(used: (Slot | null)[]) {
      for (const [secret, slot] of slots) if (!used.includes(slot)) slots.delete(secret);
      for (const slot of taken) {
        if (used.includes(slot)) continue;
        await secureStore.remove(entryOf(slot));
        taken.delete(slot);
      }
    },
  };
}

/** Only browsers run the application several times at once. */
export const exclusively = <Result>(action: () => Promise<Result>, _lock?: string) => action();

export function onWrittenElsewhere(_key: string, _listener: () => void) {}
