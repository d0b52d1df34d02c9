import dayjs from 'dayjs';
import { EventsService } from '#/core/analytics';
import { type Id, sameId } from '#/core/api/endpoint';
import type { AccountObject, ClientProfile } from '#/core/api/records';
import { formatDate, parseDate } from '#/core/dates';
import { NavigationService } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';
import { keyValue } from '#/platform/keyValue';
import type { Operation } from '#/store/types';

/** Holds the day of the last reminder. */
const REMINDED = 'ticket-screen';
const DAYS_BETWEEN = 31;

/** Whether to remind the customer of the personal data that are missing in the profile. */
export function isReminderDue(
  { document, full_personal_data }: Pick<ClientProfile, 'document' | 'full_personal_data'>,
  reminded: string | null,
) {
  if (document && full_personal_data) return false;
  const day = parseDate(reminded ?? '');
  return !day || dayjs().diff(day, 'day') >= DAYS_BETWEEN;
}

/** What an appeal is about unless told otherwise: the account whose page is open, else the first. */
export function subjectOf(
  objects: AccountObject[],
  opened: { accountId: Id; objectId: Id } | null,
) {
  const object = objects.find(({ id }) => sameId(id, opened?.objectId)) ?? objects[0];
  const accounts = object?.accounts ?? [];
  const account = accounts.find(({ id }) => sameId(id, opened?.accountId)) ?? accounts[0];
  return { id: account?.id, organizationId: object?.id };
}

export const writeAppeal = (): Operation<Promise<void>> => async (_, getState) => {
  const { account, main, profile } = getState();
  // The profile of an organisation holds no identity document.
  if (!main.isEntity && isReminderDue(profile.client, await keyValue.get(REMINDED))) {
    const answer = await ask({
      title: 'Подтвердите личность, предоставив персональные данные',
      text: 'Пользователь Личного кабинета должен быть идентифицирован. В ином случае при совершении операций, требующих подтверждения личности, понадобятся скан-копии документов,\nудостоверяющих личность',
      buttons: ['Вернуться в обращение', 'Заполнить'],
      dismissable: true,
    });
    keyValue.set(REMINDED, formatDate(dayjs())).catch(() => {});
    if (answer === 'Заполнить') NavigationService.navigate('ProfileEdit');
    if (answer !== 'Вернуться в обращение') return;
  }
  EventsService.setStartEvent('open_create_ticket_screen', { actionId: 'OpenCreateTicketScrn' });
  NavigationService.navigate('TicketCreate', {
    ...subjectOf(account.objects, account.openedAccount),
    call_type: 'create_ticket_form_help_screen',
  });
};
