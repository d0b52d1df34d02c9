/*
 * Gathers what the appeal wizard starts from and mounts it once that is there. A signed-in
 * customer waits for the catalogue from the server, while a stranger gets the built-in one at
 * once, along with an `attempt`. Both ways meet in `NewAppeal`, which joins the occasion with the
 * route's parameters and keeps the result for as long as it's mounted.
 */
import { useEffect, useState } from 'react';
import { Page } from '#/components/page/Page';
import { useLoaded } from '#/components/page/useLoaded';
import { failureText } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import type { TicketFormData } from '#/core/api/records';
import { useParams } from '#/core/NavigationService';
import { builtinBranches } from '#/core/regions';
import { isLogged } from '#/store/session';
import { fetchAuthContactsPageData } from '#/store/slices/profileContacts';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { newAppeal, type Occasion, organizationOf } from './appeal';
import { builtInCatalogue } from './builtInCatalogue';
import { Wizard } from './Wizard';

/** A new appeal; before the sign-in it goes by a catalogue that the app brings along. */
export function AppealWizardScreen() {
  return useAppSelector(isLogged) ? <CustomerAppeal /> : <StrangerAppeal />;
}

function CustomerAppeal() {
  const { id, organizationId } = useParams('TicketCreate');
  const dispatch = useAppDispatch();
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const [catalogue, setCatalogue] = useState<TicketFormData>();
  const [failure, setFailure] = useState<string>();

  // The page doesn't wait for this: the catalogue alone decides when the wizard opens.
  useEffect(() => {
    dispatch(fetchAuthContactsPageData());
  }, [dispatch]);

  const load = () =>
    KvApi.ticketForm({ account_id: id || undefined }).then(
      ({ content }) => setCatalogue(content),
      (error: unknown) => {
        setFailure(failureText(error));
        // Thrown again so that `useLoaded` sees the load fail. Without it the promise would fulfil
        // although no catalogue has come.
        throw error;
      },
    );
  const course = useLoaded(!!catalogue, load, { failure });

  return catalogue ? (
    <NewAppeal
      occasion={{
        catalogue,
        isEntity,
        organizationId: isEntity ? organizationOf(catalogue.user, organizationId, id) : undefined,
      }}
    />
  ) : (
    <Page {...course} />
  );
}

function StrangerAppeal() {
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const attempt = useAppSelector((state) => state.auth.ticketWithoutAuthParams);
  // `attempt` must be an object even when the store has none, because its mere presence marks an
  // appeal without a sign-in: `ApplicantStep` tests it for truth, and `{}` passes where
  // `undefined` wouldn't.
  return <NewAppeal occasion={{ catalogue: builtInCatalogue, isEntity, attempt: attempt ?? {} }} />;
}

function NewAppeal({ occasion }: { occasion: Omit<Occasion, 'callType'> }) {
  const params = useParams('TicketCreate');
  const { clientType } = useAppSelector((state) => state.main);
  const { list } = useAppSelector((state) => state.auth.branches[clientType]);
  // The appeal is written in the position in which it was begun.
  const [start] = useState(() => {
    const all = { ...occasion, callType: params.call_type };
    // Runs on the first render only, so a later change of the route, the branches or the kind of
    // customer doesn't overwrite what has been typed.
    const initial = newAppeal(all, {
      accountId: params.id,
      categoryCode: params.categoryCode,
      subcategoryCode: params.subcategoryCode,
      text: params.ticketTextPlaceholder,
      branches: [...list, ...builtinBranches(clientType)],
    });
    return { occasion: all, initial };
  });
  return <Wizard {...start} prefilledData={params.prefilledData} />;
}
