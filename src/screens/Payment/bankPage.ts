import { useEffect, useEffectEvent } from 'react';
import { withLoading } from '#/components/page/LoadingOverlay';
import { Response } from '#/core/api/Response';
import { NavigationService } from '#/core/NavigationService';
import type { RouteParams } from '#/core/routes';
import { presence } from '#/services/session';
import { request } from '#/store/request';
import type { Operation } from '#/store/types';

/** What the page reports when a card was to be bound; payments ask the server instead. */
export interface Outcome {
  success?: boolean;
}

/**
 * Has the server prepare a page of a bank. For whoever was away meanwhile it never opens by itself: the
 * sum may be another one by now.
 */
export const findBankPage =
  <Place>(call: () => Promise<Response<Place>>): Operation<Promise<Place>> =>
  async (dispatch) => {
    const { wasAway } = presence();
    const place = await withLoading(() => request(dispatch, { call }));
    if (wasAway()) throw Response.interrupted();
    return place;
  };

let leave: (outcome?: Outcome) => void = () => {};

/**
 * Shows a page of a bank. Resolves once the customer has left it, whichever way, and is there: with
 * what the page said when it closed itself, with nothing otherwise.
 */
export async function openBankPage<Name extends 'PaymentConfirmation' | 'WebScreen'>(
  name: Name,
  params: RouteParams[Name],
) {
  const { untilBack } = presence();
  const outcome = await new Promise<Outcome | undefined>((resolve) => {
    leave = resolve;
    NavigationService.navigate<'PaymentConfirmation' | 'WebScreen'>(name, params);
    // The application may be locked by now, and nobody would come back from a page never shown.
    if (NavigationService.currentRoute() !== name) resolve(undefined);
  });
  await untilBack();
  return outcome;
}

/** For the page itself: lets whoever has opened it go on. */
export function useLeaving(outcome?: () => Outcome | undefined) {
  const end = useEffectEvent(() => leave(outcome?.()));
  useEffect(() => () => end(), []);
}
