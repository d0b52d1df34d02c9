import { type AnyTopic, anyTopic } from './topic';

/**
 * The topics by the codes of their reasons. Each is fetched when its reason is chosen. The appeals
 * of households for these reasons have a text in sections.
 */
const topics: Partial<Record<string, () => Promise<AnyTopic>>> = {
  account_change_object_data: async () => anyTopic((await import('./premises')).premises),
  account_change_other_data: async () => anyTopic((await import('./otherData')).otherData),
  opening_personal_account: async () => anyTopic((await import('./opening/opening')).opening),
  recalculation_according_new_indications: async () =>
    anyTopic((await import('./newReadings/newReadings')).newReadings),
  recalculation_temporary_absence: async () => anyTopic((await import('./absence')).absence),
  verification_metering_device: async () => anyTopic((await import('./verification')).verification),
};

/** How to fetch the topic of a reason; nothing for reasons that ask for a plain text. */
export const topicOf = (code: string | undefined, isEntity: boolean) =>
  isEntity || !code ? undefined : topics[code];
