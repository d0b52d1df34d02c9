import type { Id } from '#/core/api/endpoint';
import type { Zone } from '#/core/api/records';
import { changeEntry, createSlice } from '#/store/factories';

export type TypedReadings = { [Z in Zone]?: string };

/** What was typed for a meter and is not yet seen in the server's own answers. */
export interface ReadingDraft {
  values: TypedReadings;
  /**
   * The states of the meter that it was typed for, with those that the customer's own readings
   * have led to since; in another state it means nothing.
   */
  stamps: string[];
  /** The server has accepted just this. */
  isSent: boolean;
}

interface ReadingsState {
  /** By meter. */
  drafts: Record<string, ReadingDraft>;
}

const slice = createSlice('READINGS', { drafts: {} } as ReadingsState, {
  keepDraft: ({ drafts }, draft: { id: Id } & ReadingDraft) => ({
    drafts: changeEntry(drafts, draft),
  }),
});

export const readings = slice.reducer;
export const { keepDraft } = slice.actions;
