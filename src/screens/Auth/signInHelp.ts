/*
 * Counts the refusals a customer meets on the sign-in or registration page and decides when to
 * offer help. The page passes each error to countRefusal, which raises a local count and, for a
 * helped region, puts the applicant and the error into the auth slice. isOffered is derived from
 * that count, the region and the stored applicant, so clearing the applicant hides the offer. Once
 * open is called, the customer's answer leads either to a ticket form with a prepared text or to a
 * phone call.
 */
import { useEffect, useState } from 'react';
import { EventsService } from '#/core/analytics';
import { failureOf, isCancelled, isConnectionFailure } from '#/core/api/failure';
import { VALIDATION_ERROR } from '#/core/api/Response';
import type { NewTicketWithoutAuth } from '#/core/api/records';
import { callPhone } from '#/core/callPhone';
import { HELP_BUTTON_SHOW_BRANCHES } from '#/core/constants';
import { NavigationService } from '#/core/NavigationService';
import { builtinBranches } from '#/core/regions';
import { device } from '#/platform/device';
import { ask } from '#/platform/dialog';
import { setAuth } from '#/store/slices/auth';
import { useAppDispatch, useAppSelector } from '#/store/store';

const WRITE = 'Оставить обращение';
const CALL = 'Позвонить в контакт-центр';

const pages = {
  login: {
    title: 'Получите помощь по вопросам входа в личный кабинет',
    complaint: 'Не могу зайти в мобильное приложение.',
    time: 'Время входа',
    event: { needHelp: 'Вы нажали кнопку "Нужна помощь?"!', authentithicationType: 'login' },
  },
  reg: {
    title: 'Получите помощь по вопросам регистрации в личном кабинете',
    complaint: 'Не могу зарегистрироваться в мобильном приложении.',
    time: 'Время регистрации',
    event: {
      needHelpCount: 'Вы нажали кнопку "Нужна помощь?"!',
      authentithicationType: 'register',
    },
  },
};

const topic = {
  category_code: 'consultation',
  subcategory_code: 'work_apps',
  way_communications: 'email',
} as const;

/** "25 декабря 2026 г. 10:15:30" */
function now() {
  const date = new Date();
  const day = date.toLocaleDateString('ru', { day: '2-digit', month: 'long', year: 'numeric' });
  return `${day} ${date.toLocaleTimeString('ru')}`;
}

/** The call is reported by its outcome. */
async function callContactCentre(phone?: string) {
  // The start event is set before dialling, and the end event goes out after callPhone has
  // settled, because its result is part of that event.
  EventsService.setStartEvent('call_kc', { actionId: 'CallKc' });
  EventsService.sendEndedEvent('call_kc', { result: await callPhone(phone) });
}

interface Form {
  branch_code: string;
  /** Line of the appeal that tells what the customer has typed. */
  describe: (region: string) => string;
}

/**
 * After the second refusal in a row a household of certain regions may write to the company without
 * signing in, or call it. The appeal takes who they are from the store.
 */
export function useHelp(page: keyof typeof pages, { branch_code, describe }: Form) {
  const dispatch = useAppDispatch();
  const isIndividual = useAppSelector((state) => state.main.isIndividual);
  const applicant = useAppSelector((state) => state.auth.ticketWithoutAuthParams);
  // The store's list is searched before the built-in one, so on an equal code the store's branch
  // wins. With no match region is undefined: the appeal then gets an empty title and the call gets
  // no number.
  const region = useAppSelector(({ auth, main: { clientType } }) =>
    [...auth.branches[clientType].list, ...builtinBranches(clientType)].find(
      ({ code }) => code === branch_code,
    ),
  );
  // Lives in the component, so a page mounted anew counts from zero.
  const [refusals, setRefusals] = useState(0);
  const isRegionHelped = isIndividual && HELP_BUTTON_SHOW_BRANCHES.includes(branch_code);

  const record = (ticketWithoutAuthParams: Partial<NewTicketWithoutAuth> | null) =>
    dispatch(setAuth({ ticketWithoutAuthParams }));

  // Drops the stored applicant as soon as the chosen branch or client type isn't helped, so data
  // recorded for one branch isn't offered under such another. It also runs on mount.
  useEffect(() => {
    if (!isRegionHelped) dispatch(setAuth({ ticketWithoutAuthParams: null }));
  }, [isRegionHelped, dispatch]);

  const write = () => {
    const { complaint, time, event } = pages[page];
    // The empty last item ends the text with a line break, so whatever is typed after it starts on
    // its own line.
    const text = [
      complaint,
      `Название/модель устройства: ${device.name}`,
      `Операционная система: ${device.os.toUpperCase()}`,
      `Версия: ${device.version}`,
      describe(region?.title ?? ''),
      `${time}: ${now()}`,
      '',
    ].join('\n');
    EventsService.setStartEvent('need_help', { actionId: 'NeedHelp' });
    EventsService.sendEndedEvent('need_help', event);
    NavigationService.navigate('TicketCreate', {
      call_type: page,
      categoryCode: topic.category_code,
      subcategoryCode: topic.subcategory_code,
      ticketTextPlaceholder: text,
    });
  };

  return {
    isOffered: isRegionHelped && refusals > 1 && applicant !== null,

    /** Wrong fields, lost connections and a customer who won't wait need no help. */
    countRefusal(error: unknown, typed: Partial<NewTicketWithoutAuth>) {
      const { code, message } = failureOf(error);
      if (code === VALIDATION_ERROR || isConnectionFailure(error) || isCancelled(error)) return;
      // Counted before the region is checked, so refusals in a region without help still add up.
      // After two of them the count is 2, which passes "> 1", but the offer also waits for an
      // applicant recorded below.
      setRefusals((count) => count + 1);
      if (!isRegionHelped) return;
      // Later keys win: typed may override the topic, while client_type, branch_code and the error
      // fields override typed.
      record({
        ...topic,
        ...typed,
        client_type: 'individual',
        branch_code,
        ticketErrorCode: code,
        ticketErrorMessage: message,
      });
    },

    // Hides the offer but keeps the count, so after two refusals the next one counted in a helped
    // region brings it back at once.
    withdraw: () => record(null),

    async open() {
      const answer = await ask({
        title: pages[page].title,
        buttons: [WRITE, CALL],
        dismissable: true,
      });
      // An answer that is neither label, as when the dialog is dismissed, does nothing.
      if (answer === WRITE) write();
      if (answer === CALL) await callContactCentre(region?.phone2);
    },
  };
}
