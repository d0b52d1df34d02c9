import { useRef } from 'react';
import { withLoading } from '#/components/page/LoadingOverlay';
import { EventsService, productFacts } from '#/core/analytics';
import type { Id } from '#/core/api/endpoint';
import { failureText, fieldErrorsOf, isCancelled } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import type { NewTicket } from '#/core/api/records';
import { ask } from '#/platform/dialog';
import { createTicket } from '#/store/slices/tickets';
import { useAppDispatch } from '#/store/store';
import type { Operation } from '#/store/types';
import { type Appeal, fullNameOf, type Occasion, serviceOf } from './appeal';
import type { AppealText } from './appealText';

interface Letter {
  message: string;
  files: Id[];
  isForNewAccount?: boolean;
}

function payloadOf(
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
    name: name || null,
    surname: surname || null,
    patronymic: patronymic || null,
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
const sendAppeal =
  (appeal: Appeal, occasion: Occasion, letter: Letter): Operation<Promise<unknown>> =>
  async (dispatch) => {
    const payload = payloadOf(appeal, occasion, letter);
    if (!occasion.attempt) return dispatch(createTicket(payload));
    const { service_code, object_id, account_id, full_name, files, ...known } = payload;
    return KvApi.createTicketWithoutAuth({ ...known, login: appeal.login || null });
  };

const startReport = ({ attempt }: Occasion) =>
  attempt
    ? EventsService.setStartEvent('need_help_send', { actionId: 'NeedHelp' })
    : EventsService.setStartEvent('create_ticket', { actionId: 'CreateTicket' });

function endReport({ category, reason }: Appeal, { attempt, isEntity }: Occasion) {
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
const refusalText = (failures: unknown[]) =>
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

/**
 * Sends all that the customer has written in one go and says what the server has against it.
 * Resolves with whether everything has arrived; another attempt sends only what hasn't.
 */
export function useSending(occasion: Occasion) {
  const dispatch = useAppDispatch();
  const arrived = useRef(new Set<string>());

  return async (appeal: Appeal, texts: AppealText[], letter: Omit<Letter, 'message'>) => {
    const sendOne = async ({ key, message }: AppealText) => {
      await dispatch(sendAppeal(appeal, occasion, { ...letter, message }));
      arrived.current.add(key);
    };
    startReport(occasion);
    const waiting = texts.filter(({ key }) => !arrived.current.has(key));
    const results = await withLoading(() => Promise.allSettled(waiting.map(sendOne)));
    const failures = results.filter((result) => result.status === 'rejected');
    if (failures.length === 0) {
      endReport(appeal, occasion);
      return true;
    }
    const text = refusalText(failures.map(({ reason }) => reason));
    if (text) await ask({ title: 'Ошибка', text });
    return false;
  };
}
