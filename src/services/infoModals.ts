import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { InfoModalItem } from '#/core/api/records';
import { keyValue } from '#/platform/keyValue';

type Rule = NonNullable<NonNullable<InfoModalItem['options']>['show']>;

const RULES: Rule[] = ['once', 'every_login', 'every_time'];
const markPrefix = (rule: Rule) => `show_main_modal_${rule}_`;

async function isDue({ id, options }: InfoModalItem, accountId?: Id) {
  const rule = options?.show;
  if (!rule || !RULES.includes(rule)) return false;
  if (rule === 'every_time' && accountId === undefined) return true;

  const mark = `${markPrefix(rule)}${id}_${accountId ?? ''}`;
  if (await keyValue.get(mark)) return false;
  await keyValue.set(mark, 'not_show').catch(() => {});
  return true;
}

/** The modals whose rule lets them show now, on the home screen or on an account's page. */
export async function takeDueModals(modals: InfoModalItem[], accountId?: Id) {
  const due = await Promise.all(modals.map((modal) => isDue(modal, accountId)));
  return modals.filter((_, index) => due[index]);
}

/** Lets the modals of a rule show once more. */
export async function forgetModalMarks(rule: Rule) {
  const keys = await keyValue.keys();
  await keyValue.removeMany(keys.filter((key) => key.startsWith(markPrefix(rule))));
}

/** The company only asks after the answers to what concerns a single account. */
export function reportModalButton({ id, account_id }: InfoModalItem, button_text: string) {
  if (!account_id) return;
  KvApi.pressModalButton({ banner_id: id, account_id, button_text }).catch(() => {});
}
