/*
 * Gives the forms of an appeal one way to send and to report it. The call_type of the route picks
 * an origin, which settles the source named in the reports and the page that follows. The opening
 * is reported once on mounting; send then times the request, reports it, and either sets an
 * outcome for the caller to show or leads on to the origin's page.
 */
import { useEffect, useEffectEvent } from 'react';
import { withLoading } from '#/components/page/LoadingOverlay';
import { useStillOpen } from '#/components/page/useStillOpen';
import { EventsService, productFacts } from '#/core/analytics';
import type { NewTicketWithoutAuth } from '#/core/api/records';
import { NavigationService, useParams } from '#/core/NavigationService';
import { isLogged } from '#/store/session';
import { setAuth } from '#/store/slices/auth';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { useOutcome } from './SentPage';

interface Origin {
  sourceId: string;
  /** Thanks for the appeal itself, see `AppealSent`. */
  page?: 'Login' | 'Register' | 'AccountList';
}

/** Who called for the appeal, by `call_type`. */
const origins: Partial<Record<string, Origin>> = {
  login: { sourceId: 'non_reg_auth', page: 'Login' },
  reg: { sourceId: 'non_reg_register', page: 'Register' },
  profile: { sourceId: 'profile_edit' },
  create_ticket_from_help_screen: { sourceId: 'create_ticket_from_help_screen' },
  despirancy_report: { sourceId: 'despirancy_report', page: 'AccountList' },
};

/**
 * Just the fields that send reads; the request itself is up to the caller's call.
 */
type Letter = Pick<NewTicketWithoutAuth, 'email' | 'category_code' | 'subcategory_code'>;

/** What the two forms of an appeal on one page have in common: the reports, and what comes after. */
export function useLetter() {
  const { call_type = '' } = useParams('CreateTicketFromMore');
  const dispatch = useAppDispatch();
  const isAuth = !!useAppSelector(isLogged);
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const isStillOpen = useStillOpen();
  const [outcome, setOutcome] = useOutcome();
  // An unknown or missing call_type leaves both undefined: the reports then name no source, and
  // the appeal ends with an outcome on the same page.
  const { sourceId, page } = origins[call_type] ?? {};
  const facts = { result: true, isAuth, productId: productFacts(isEntity).productID };

  // An effect event reads the facts of the latest render without making them dependencies, so a
  // later change of isAuth doesn't report a second opening.
  const reportOpening = useEffectEvent(() =>
    EventsService.sendEndedEvent('open_create_ticket_screen', { ...facts, sourceId }),
  );
  useEffect(() => reportOpening(), []);

  // Nothing after withLoading runs if it rejects, so result: true is only reported for a finished
  // call, and the rejection reaches the caller.
  const send = async (letter: Letter, call: () => Promise<unknown>) => {
    EventsService.setStartEvent('need_help_send', { actionId: 'NeedHelp' });
    await withLoading(call);
    EventsService.sendEndedEvent('need_help_send', {
      ...facts,
      ...(isAuth && { sourceId }),
      needHelpSendCount: 'Вы отправили обращение о проблеме!',
      category: letter.category_code,
      subcategory: letter.subcategory_code,
    });
    if (!page) return setOutcome({ header: 'Обращение успешно отправлено!' });
    dispatch(setAuth({ answerGoesTo: letter.email }));
    // The address is stored even if the customer has left meanwhile; only the navigation depends
    // on the page still being open.
    if (isStillOpen()) NavigationService.navigate(page);
  };

  return { send, outcome };
}
