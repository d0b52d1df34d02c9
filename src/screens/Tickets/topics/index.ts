import { type AnyTopic, anyTopic } from './topic';

type Topics = Partial<Record<string, () => Promise<AnyTopic>>>;

/**
 * The topics by the codes of their reasons. Each is fetched when its reason is chosen. The appeals
 * of households for these reasons have a text in sections.
 */
const topics: Topics = {
  account_change_object_data: async () => anyTopic((await import('./premises')).premises),
  account_change_meter_data: async () => anyTopic((await import('./meterData')).meterData),
  account_change_other_data: async () => anyTopic((await import('./otherData')).otherData),
  account_change_personal_data: async () => anyTopic((await import('./personalData')).personalData),
  opening_personal_account: async () => anyTopic((await import('./opening/opening')).opening),
  recalculation_according_new_indications: async () =>
    anyTopic((await import('./newReadings/newReadings')).newReadings),
  recalculation_change_family_composition: async () =>
    anyTopic((await import('./residents')).residents),
  recalculation_temporary_absence: async () => anyTopic((await import('./absence')).absence),
  refund_policy: async () => anyTopic((await import('./money/refund')).refund),
  transfer_funds_accounts: async () => anyTopic((await import('./money/toAccount')).toAccount),
  transfer_funds_services: async () =>
    anyTopic((await import('./money/betweenServices')).betweenServices),
  verification_metering_device: async () => anyTopic((await import('./verification')).verification),
};

/**
 * The same for organisations. No catalogue names these so far: before one does, they need lines in
 * the appeal's text.
 */
const organisationTopics: Topics = {
  recalculation_entity: async () =>
    anyTopic((await import('./organisation')).organisationRecalculation),
  profileDataEntity: async () => anyTopic((await import('./organisation')).organisationApplicant),
};

/** How to fetch the topic of a reason; nothing for reasons that ask for a plain text. */
export const topicOf = (code = '', isEntity: boolean) =>
  (isEntity ? organisationTopics : topics)[code];
