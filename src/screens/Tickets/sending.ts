import { EventsService, productFacts } from '#/core/analytics';
import type { Id } from '#/core/api/endpoint';
import { failureText, fieldErrorsOf, isCancelled } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import type { NewTicket } from '#/core/api/records';
import { createTicket } from '#/store/slices/tickets';
import type { Operation } from '#/store/types';
import { type Appeal, fullNameOf, type Occasion, serviceOf } from './appeal';

export interface Letter {
  message: string;
  files: Id[];
  isForNewAccount?: boolean;
}

export function payloadOf(
  appeal: Appeal,
  occasion: Occasion,
  { message, files, isForNewAccount }: Letter,
): NewTicket {
  const { isEntity, organizationId, attempt } = occasion;
  const { account, category, reason, surname, name, patronymic, phone, email, branch } = appeal;
  return {
    client_type: isEntity ? 'entity' : 'individual',
    category_code: category?.code ?? '',
    subcategory_code: reason?.code ?? '',
    service_code: serviceOf(occasion, appeal)?.code,
    message,
    email: email || undefined,
    phone,
    name,
    surname,
    patronymic,
    object_id: isEntity ? organizationId : false,
    account_id: account.id,
    account_number: account.number,
    full_name: fullNameOf(appeal),
    way_communications: attempt ? attempt.way_communications : isForNewAccount ? null : 'lkk',
    files,
    login_type: attempt?.login_type ?? null,
    branch_code: branch?.code,
    ticketErrorCode: attempt?.ticketErrorCode ?? null,
    ticketErrorMessage: attempt?.ticketErrorMessage ?? null,
  };
}

/** Sends one appeal; before the sign-in the server takes neither files nor an account's id. */
export const sendAppeal =
  (appeal: Appeal, occasion: Occasion, letter: Letter): Operation<Promise<unknown>> =>
  async (dispatch) => {
    const payload = payloadOf(appeal, occasion, letter);
    if (!occasion.attempt) return dispatch(createTicket(payload));
    const { service_code, object_id, account_id, full_name, files, ...known } = payload;
    return KvApi.createTicketWithoutAuth({ ...known, login: appeal.login || null });
  };

export const startReport = ({ attempt }: Occasion) =>
  attempt
    ? EventsService.setStartEvent('need_help_send', { actionId: 'NeedHelp' })
    : EventsService.setStartEvent('create_ticket', { actionId: 'CreateTicket' });

export function endReport({ category, reason }: Appeal, { attempt, isEntity }: Occasion) {
  EventsService.sendEndedEvent(attempt ? 'need_help_send' : 'create_ticket', {
    result: true,
    ...(attempt && { needHelpSendCount: 'Вы отправили обращение о проблеме!' }),
    isAuth: !attempt,
    productId: productFacts(isEntity).productID,
    category: category?.code,
    subcategory: reason?.code,
  });
}

/** All that the server has said against the appeals, each thing once. */
export const refusalText = (failures: unknown[]) =>
  [
    ...new Set(
      failures
        .filter((failure) => !isCancelled(failure))
        .flatMap((failure) => [
          failureText(failure),
          ...Object.values(fieldErrorsOf(failure)).flat(),
        ]),
    ),
  ].join('\n');
