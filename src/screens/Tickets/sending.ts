/*
 * Sends the texts of one form as separate appeals and remembers between attempts which have got
 * through. Two sets of keys live in refs: arrived texts are not sent again, and those whose
 * connection failed are first looked up in the account's list. The remaining texts go out
 * together, each by the endpoint that fits whether there is a sign-in. Refusals are merged into
 * one dialog, and only a go without failures is reported as ended.
 */
import { useRef } from 'react';
import { withLoading } from '#/components/page/LoadingOverlay';
import { EventsService, productFacts } from '#/core/analytics';
import type { Id } from '#/core/api/endpoint';
import { failureText, fieldErrorsOf, isCancelled, isConnectionFailure } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import type { NewTicket } from '#/core/api/records';
import { showFailure } from '#/core/showFailure';
import { ask } from '#/platform/dialog';
import { quietly } from '#/store/request';
import { createTicket, fetchTickets } from '#/store/slices/tickets';
import { useAppDispatch } from '#/store/store';
import type { Operation } from '#/store/types';
import { type Appeal, fullNameOf, type Occasion, serviceOf } from './appeal';
import type { AppealText } from './appealText';

/**
 * The message differs from text to text, while the files and the new-account flag are shared by
 * all texts of one go.
 */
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
  // The way of communication comes from the attempt before the sign-in, is null for a new account
  // and 'lkk' otherwise. Empty names become null, an empty e-mail undefined, and a household's
  // object_id is false.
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
    // Destructuring takes these five out, so that `known` holds just what may go without a
    // sign-in; the account's number stays in it.
    const { service_code, object_id, account_id, full_name, files, ...known } = payload;
    return KvApi.createTicketWithoutAuth({ ...known, login: appeal.login || null });
  };

const startReport = ({ attempt }: Occasion) =>
  attempt
    ? EventsService.setStartEvent('need_help_send', { actionId: 'NeedHelp' })
    : EventsService.setStartEvent('create_ticket', { actionId: 'CreateTicket' });

function endReport({ category, reason }: Appeal, { attempt, isEntity }: Occasion) {
  // The event's name must match the one in startReport, which chooses it by the same test of
  // attempt.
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

const AGAIN = 'Отправить ещё раз';

/**
 * Whether to send an appeal again whose answer was lost on the way: the server may have it already.
 * The account's list tells, where there is one.
 */
const isStillWanted =
  ({ account }: Appeal, { attempt }: Occasion, message: string): Operation<Promise<boolean>> =>
  async (dispatch) => {
    const { id } = account;
    // Without a sign-in or an account's id there is no list to look in, so the appeal is simply
    // sent again.
    if (attempt || !id) return true;
    const newest = await withLoading(() => dispatch(fetchTickets(id, { limit: 10, offset: 0 })));
    // Only the ten tickets fetched are compared. Outer spaces are ignored, and an answered ticket
    // doesn't count as the same, so an old, settled appeal doesn't hold back a new one.
    const same = newest.find(
      (ticket) => ticket.message.trim() === message.trim() && !ticket.answer,
    );
    if (!same) return true;
    const answer = await ask({
      title: 'Отправить ещё раз?',
      text: `Обращение с таким же текстом уже получено (${same.created_at}).`,
      buttons: [AGAIN, 'Не отправлять'],
      safe: 'Не отправлять',
    });
    // Any result other than the "again" button means that the appeal is not to be repeated.
    return answer === AGAIN;
  };

/**
 * Sends all that the customer has written in one go and says what the server has against it.
 * Resolves with whether everything has arrived; another attempt sends only what hasn't.
 */
export function useSending(occasion: Occasion) {
  const dispatch = useAppDispatch();
  // Refs keep both sets between calls without rendering anew. They hold keys, so a text must keep
  // its key from one attempt to the next.
  const arrived = useRef(new Set<string>());
  const unanswered = useRef(new Set<string>());

  return async (appeal: Appeal, texts: AppealText[], letter: Omit<Letter, 'message'>) => {
    const sendOne = async ({ key, message }: AppealText) => {
      try {
        await dispatch(sendAppeal(appeal, occasion, { ...letter, message }));
        arrived.current.add(key);
      } catch (error) {
        // Only a lost connection leaves it open whether the server has the appeal. The error is
        // thrown on so that allSettled counts it as a failure.
        if (isConnectionFailure(error)) unanswered.current.add(key);
        throw error;
      }
    };
    const notArrived = () => texts.filter(({ key }) => !arrived.current.has(key));
    try {
      // Questions are asked one after another, before anything is sent. If a lookup fails, the
      // whole go stops here with nothing sent.
      for (const { key, message } of notArrived()) {
        if (!unanswered.current.has(key)) continue;
        const isWanted = await dispatch(isStillWanted(appeal, occasion, message));
        // A declined repeat counts as arrived. If it was the last one waiting, nothing is sent
        // below and the go still ends as a success.
        if (!isWanted) arrived.current.add(key);
      }
    } catch (error) {
      await showFailure(error);
      return false;
    }
    startReport(occasion);
    // Computed again, because the loop above may have marked more keys as arrived.
    const waiting = notArrived();
    // allSettled lets every text finish: with three texts and one refusal, the other two are still
    // recorded as arrived.
    const results = await quietly(withLoading(() => Promise.allSettled(waiting.map(sendOne))));
    if (!results) return false;
    const failures = results.filter((result) => result.status === 'rejected');
    if (failures.length === 0) {
      endReport(appeal, occasion);
      return true;
    }
    const text = refusalText(failures.map(({ reason }) => reason));
    // The text is empty when all failures were cancellations; then no dialog appears, but the
    // result is still false.
    if (text) await ask({ title: 'Ошибка', text });
    return false;
  };
}
