/*
 * Shows the details of one contract: its organisation, term, services and premises. The data
 * arrives in two steps. The details of all contracts are loaded as one list, from which the
 * contract is picked by the id in the navigation parameters; only when it is found is Premises
 * mounted, which fetches the addresses by organisation and contract id and has its own loading and
 * error states.
 */
import { useEffect } from 'react';
import { Message } from '#/components/messages/Message';
import { Loading } from '#/components/page/Loading';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { useLoaded } from '#/components/page/useLoaded';
import { InfoBlock } from '#/components/rows/InfoBlock';
import { PageRow } from '#/components/rows/PageRow';
import { serviceLook } from '#/components/style/servicePresentation';
import { sameId } from '#/core/api/endpoint';
import type { ContractDetails } from '#/core/api/records';
import { useParams } from '#/core/NavigationService';
import { accountFetchPremiseList } from '#/store/slices/account/meters';
import { fetchEntityAccountsInfo } from '#/store/slices/settings';
import { useAppDispatch, useAppSelector } from '#/store/store';

/** What the company has in its books about one contract. */
export function ProfileAccountDetailScreen() {
  const { accountId } = useParams('ProfileAccountDetail');
  const dispatch = useAppDispatch();
  const contracts = useAppSelector((state) => state.settings.accountsDetailInfo);
  const page = useLoaded(!!contracts, () => dispatch(fetchEntityAccountsInfo()));
  // Undefined both before the list has been loaded and when the list lacks this contract. Page
  // gets the loading state as well as the text for an empty page.
  const contract = contracts?.find(({ id }) => sameId(id, accountId));

  return (
    <Page {...page} empty={!contract && 'Подробная информация по этому договору отсутствует'}>
      {contract && <Contract contract={contract} />}
    </Page>
  );
}

function Contract({ contract }: { contract: ContractDetails }) {
  // The defaults keep the word "undefined" out of the term and let the services be mapped without
  // a check. With no end date the term reads as the start followed by a dash.
  const { services = [], date_start = '', date_end = '' } = contract;
  return (
    <>
      <InfoBlock
        title="Информация о договоре"
        rows={[
          ['Полное наименование организации', contract.org_full_name],
          ['Краткое наименование организации', contract.org_name],
          ['ИНН', contract.inn],
          ['КПП', contract.kpp],
          ['ОГРН', contract.ogrn],
          ['Срок действия договора', `${date_start} - ${date_end}`],
          ['Расчётный счёт', contract.bank_account_number],
        ]}
      />
      {services.length > 0 && <PageContentTitle title="Услуги по договору" />}
      {services.map(({ code, name }) => (
        <PageRow key={code} {...serviceLook(code)} title={name} isLastElement />
      ))}
      <PageContentTitle title="Объекты по договору" />
      <Premises contract={contract} />
    </>
  );
}

function Premises({ contract: { org_id, id } }: { contract: ContractDetails }) {
  const dispatch = useAppDispatch();
  // Premises are stored per contract id. Before the first request there may be no entry, and the
  // empty object lets both fields be read as undefined.
  const { premises, isError } = useAppSelector((state) => state.account.premises[id]) ?? {};
  const isMissing = !premises;

  const load = () => dispatch(accountFetchPremiseList(org_id, id));
  // Depends on whether the premises are missing, not on the error. A failed request leaves
  // isMissing true, so the effect doesn't run again and there is no endless loop of requests; the
  // next attempt comes from the retry button.
  useEffect(() => {
    if (isMissing) load();
  }, [isMissing]);

  if (!premises) {
    if (!isError) return <Loading />;
    return <Message text="Не удалось загрузить объекты" onRetry={load} />;
  }
  // An empty array is truthy, so it passes the check above and means that the answer came without
  // premises.
  if (!premises.length) return <Message text="К этому договору не привязан ни один объект" />;
  // Numbers follow the position in the list, starting at 1, and are not ids of the premises.
  return (
    <InfoBlock rows={premises.map(({ address }, index) => [`Объект №${index + 1}`, address])} />
  );
}
