import type { ReactNode } from 'react';
import type { AccountObject, ClientProfile, TicketAccount } from '#/core/api/records';
import type { Operation, RootState } from '#/store/types';
import type { Errors, FormPart } from '../formPart';

/*
 * A topic is the second step of an appeal for reasons that ask for more than a free text. The
 * wizard, the appeal's text, the summary and the attachments know topics only by this contract.
 *
 * To add one:
 * 1. Write a file (or folder) beside this one that exports a `Topic<Value>`. `absence.tsx` and
 *    `otherData.tsx` are small ones to begin with.
 * 2. Name it in `index.ts` under the code of its reason.
 * 3. Test the whole text of an appeal with `appealText` of `testing.ts`, what must not pass, and
 *    slots that depend on something.
 *
 * `Form` draws fields with `form.text(...)`, `form.field(...)` and `form.part(...)`: that gives
 * them values, messages and their place on the page. All else are pure functions of the value and
 * the context. Keep in the value only what the customer has typed or chosen: sums, options and
 * data of the account are worked out from the context.
 */

export interface TopicContext {
  /** The account of the appeal; without an id before the sign-in. */
  account: TicketAccount;
  /** The address of that account. */
  object?: AccountObject;
  /** Full name of the account's owner. */
  ownerName: string;
  /** All accounts of the customer. */
  accounts: TicketAccount[];
  client: ClientProfile;
  /** The applicant's phone: "+7" and ten digits when it is complete. */
  phone: string | null;
  store: TopicStore;
}

/** What topics may read of the store: `readStore` of `context.ts` picks it. */
export type TopicStore = Pick<
  RootState,
  'account' | 'accountBalance' | 'auth' | 'profile' | 'settings' | 'statistics'
>;

export interface Reason {
  category: string;
  code: string;
}

/**
 * Takes the appeal to another reason, or back to the choice of one. Does nothing once the customer
 * has chosen another reason, so that late answers don't disturb.
 */
export type ChangeReason = (reason: Reason | null) => void;

export interface TopicFormProps<Value> {
  form: FormPart<Value>;
  context: TopicContext;
  changeReason: ChangeReason;
  /** Takes away what is attached under this key of a slot. */
  emptySlot: (key: string) => void;
}

/** A place for documents. Files follow its key, also when the slot changes its name. */
export interface Slot {
  name: string;
  /** The name, where none is given. */
  key?: string;
  required?: boolean;
  subtitle?: string;
  /** Help that opens behind a question mark. */
  info?: string;
  maxLength?: number;
}

export const identityDocument: Slot = {
  name: 'Документ, удостоверяющий личность',
  required: true,
};

export interface SummaryRow {
  title?: string;
  /** Rows without a value aren't shown. */
  value?: string | number | null | false;
}

export interface SummaryBlock {
  header?: string;
  rows: SummaryRow[];
}

export interface Topic<Value> {
  initial: Value;
  /** Without one the customer writes a free text. */
  Form?(props: TopicFormProps<Value>): ReactNode;
  /**
   * Whether there is anything to fill in. The step can't be left while data on record are on their
   * way, failed to come or are missing: the form says which.
   */
  hasFields?(value: Value, context: TopicContext): boolean;
  /** Messages by field, from the first field to the last. One of no field is shown in an alert. */
  check?(value: Value, context: TopicContext): Errors;
  /**
   * What the customer may have meant after all. A message stops them once: the next press passes,
   * unless its field has changed.
   */
  warn?(value: Value, context: TopicContext): Errors;
  /** Its lines in the text of the appeal. Falsy ones are left out. */
  text?(value: Value, context: TopicContext): (string | false | undefined)[];
  /**
   * In place of `text` when the form makes several appeals: what each of them says. There is at
   * least one as soon as the check passes, and no two are the same.
   */
  texts?(value: Value, context: TopicContext): string[];
  /** Its lines stand after the applicant's status unless it says otherwise. */
  textPlace?: 'beforeStatus';
  summary?(value: Value, context: TopicContext): SummaryBlock[];
  slots?(value: Value, context: TopicContext): Slot[];
  /** The last slot, for additional files. Without any slot there is no step for attachments. */
  extraSlot: 'none' | 'optional' | 'required';
  /**
   * Runs as soon as the reason is chosen: loads, or a way out when the topic can't apply. It never
   * rejects.
   */
  open?(context: TopicContext, changeReason: ChangeReason): Operation<unknown>;
  /** Fields that already stand under the choice of the reason. */
  Choice?(props: TopicFormProps<Value>): ReactNode;
  /**
   * The appeal asks for a new account: the chosen one isn't named, and the customer has to agree to
   * the processing of personal data.
   */
  isForNewAccount?: boolean;
  /** Fields at the end of the summary, and what is wrong with them. */
  Ending?(props: TopicFormProps<Value>): ReactNode;
  checkEnding?(value: Value, context: TopicContext): Errors;
  /**
   * Says what has been settled when nothing is to be sent: the wizard then ends after the form
   * with "Согласен", on a page with this header.
   */
  settled?(value: Value, context: TopicContext): string | false;
}

/** A topic among others: the wizard hands each its own value back, whatever that is. */
export type AnyTopic = Topic<object>;

export const anyTopic = <Value extends object>(topic: Topic<Value>) => topic as unknown as AnyTopic;
