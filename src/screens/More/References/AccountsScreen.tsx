/*
 * Lists the personal accounts and shows the details of the one that is pressed. Both screens read
 * the same list from the store through `useAccounts`, which also loads it. Navigation passes only
 * the id and number, so the detail screen looks the account up again and can load the list by
 * itself.
 */
import { Page } from '#/components/page/Page';
import { useLoaded } from '#/components/page/useLoaded';
import { InfoBlock } from '#/components/rows/InfoBlock';
import { PageRow } from '#/components/rows/PageRow';
import { sameId } from '#/core/api/endpoint';
import { tryLater } from '#/core/api/failure';
import { NavigationService, useParams } from '#/core/NavigationService';
import { fetchAccounts } from '#/store/slices/settings';
import { useAppDispatch, useAppSelector } from '#/store/store';

/**
 * Whether the list is there is judged by `!!accounts`, so an empty array counts as loaded and only
 * a missing one does not. The list screen passes true for `isRefreshed`, the detail screen false.
 */
function useAccounts(isRefreshed: boolean) {
  const dispatch = useAppDispatch();
  const accounts = useAppSelector((state) => state.settings.personalAccounts);
  const page = useLoaded(!!accounts, () => dispatch(fetchAccounts()), {
    isRefreshed,
    failure: tryLater(),
  });
  return { accounts, page };
}

/** The household's personal accounts as the company has them in its books. */
export function AccountsScreen() {
  const { accounts, page } = useAccounts(true);
  // The message needs a real array of length 0. While `accounts` is undefined the comparison is
  // false, so a list that has not arrived is not reported as empty.
  return (
    <Page {...page} empty={accounts?.length === 0 && 'У вас нет ни одного лицевого счета'}>
      {accounts?.map(({ id, number, object }, index) => (
        <PageRow
          key={id}
          title={`Лицевой счет №${number}`}
          subtitle={object?.address}
          rightIconName="chevron-right"
          isLastElement={index === accounts.length - 1}
          onPress={() => NavigationService.navigate('SettingsAccountDetail', { id, number })}
        />
      ))}
    </Page>
  );
}

/** The account, its owner and the owner's identity document. */
export function SettingsAccountDetailScreen() {
  const params = useParams('SettingsAccountDetail');
  const { accounts, page } = useAccounts(false);
  // Stays undefined both before the list is there and when no id matches, and `empty` below is set
  // in either case.
  const account = accounts?.find(({ id }) => sameId(id, params.id));
  const owner = account?.owner;
  // Owner and document may each be absent, and then their block is left out. Without an owner
  // there is no document either.
  const document = owner?.document;

  return (
    <Page {...page} empty={!account && 'Этого счёта больше нет в личном кабинете'}>
      <InfoBlock
        title="Информация о счете"
        rows={[
          ['Номер:', account?.number],
          ['Адрес:', account?.object?.address],
        ]}
      />
      {owner && (
        <InfoBlock
          title="Собственник"
          rows={[
            ['ФИО:', owner.fio],
            ['Адрес собственника:', owner.address],
          ]}
        />
      )}
      {document && (
        <InfoBlock
          title="Документ собственника"
          rows={[
            ['Тип документа:', document.name],
            ['Номер:', document.number],
            ['Дата выдачи:', document.issue_date],
            ['Кем выдан:', document.issued_by],
            ['Код органа выдачи:', document.department_code],
            ['Место рождения:', document.birthplace],
            ['Дата рождения:', document.birthdate],
            ['Адрес регистрации:', document.registration_address],
          ]}
        />
      )}
    </Page>
  );
}
