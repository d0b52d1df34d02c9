/*
 * Chooses the account to pay and shows the form of its kind. The two screens differ only in the
 * account they start from. PaymentPage takes the accounts from the store and keeps the choice;
 * AccountForm asks for fresh figures when it comes in sight, then shows a household form for a
 * balance or a contract form for periods. A payment comes back through onPaid, which restarts the
 * form and, if the page is still in sight, brings up the offers.
 */
import { useState, useTransition } from 'react';
import { StyleSheet, View } from 'react-native';
import { Message } from '#/components/messages/Message';
import { Loading } from '#/components/page/Loading';
import { ObjectsError } from '#/components/page/ObjectsError';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { useInSight } from '#/components/page/useInSight';
import { ModalPicker } from '#/components/sheets/ModalPicker';
import { useOffers } from '#/components/sheets/useOffers';
import { EventsService } from '#/core/analytics';
import { type Id, sameId } from '#/core/api/endpoint';
import { leftToPay } from '#/core/debt';
import { useParams } from '#/core/NavigationService';
import { NoAccounts } from '#/screens/Account/adding';
import { StaleNote } from '#/screens/Finances/BalanceParts';
import { refreshBalance } from '#/store/slices/payment';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { ContractForm } from './ContractForm';
import { HouseholdForm } from './HouseholdForm';
import { isPaying } from './pay';
import { accountOption, type PayableAccount, payableAccounts } from './payableAccounts';
import { SbpPaymentModal } from './SbpPaymentModal';

/** First page of the payment tab. */
export const PaymentTabScreen = () => <PaymentPage />;

/** The same for one account, from wherever its debt is shown. */
export function AccountBalancePay() {
  const { accountId } = useParams('AccountBalancePay');
  return <PaymentPage initialAccountId={accountId} />;
}

function PaymentPage({ initialAccountId }: { initialAccountId?: Id }) {
  const dispatch = useAppDispatch();
  const { objects, objectsLoading, objectsLoadingError } = useAppSelector((state) => state.account);
  const isEntity = useAppSelector((state) => state.main.isEntity);
  // The parameter is only the starting value: a later change of initialAccountId does not move the
  // choice.
  const [chosenId, choose] = useState(initialAccountId);

  const accounts = payableAccounts(objects);
  // Without a choice, or with one that is no longer in the list, the first account is taken. The
  // result is undefined only for an empty list, which the code below checks for.
  const account = accounts.find(({ id }) => sameId(id, chosenId)) ?? accounts[0];
  const { offers, makeOffer } = useOffers('payment', account?.id);

  // The error takes over the page only where there is no account to show; accounts that are
  // already known stay in use.
  if (objectsLoadingError && !account) return <ObjectsError />;
  const refresh = account && (() => dispatch(refreshBalance(account.id)));

  // The key on AccountForm drops its state when another account is chosen, so a sum typed for one
  // account can't carry over to the next.
  return (
    <Page
      isLoading={objectsLoading && !account}
      empty={!account && <NoAccounts purpose="увидеть и оплатить задолженность" />}
      onRefresh={refresh}
    >
      {account && (
        <PageContent style={styles.content}>
          <ModalPicker
            title={isEntity ? 'Выберите договор' : 'Выберите лицевой счет'}
            items={accounts.map((item) => accountOption(item, isEntity))}
            selectedItemId={account.id}
            onChange={choose}
          />
          <AccountForm
            key={account.id}
            account={account}
            onPaid={() => makeOffer({ withGift: !isEntity })}
          />
        </PageContent>
      )}
      {offers}
      <SbpPaymentModal />
    </Page>
  );
}

interface FormProps {
  account: PayableAccount;
  onPaid: () => void;
}

/**
 * The form of the account's kind. It shows only while there are figures to pay by, and starts anew
 * after a payment and with other figures: until then a sum that the customer has chosen stays.
 */
function AccountForm({ account, onPaid }: FormProps) {
  const dispatch = useAppDispatch();
  const entry = useAppSelector((state) => state.accountBalance.entries[account.id]);
  // Counts payments only to change the keys of the forms below. After a payment '0 1500' becomes
  // '1 1500', so React mounts an empty form even if the balance has stayed the same.
  const [payments, setPayments] = useState(0);
  const load = () => dispatch(refreshBalance(account.id));

  // What is known shows at once, but nobody pays by it before it has been asked for again.
  const [isRefreshing, startRefresh] = useTransition();
  useInSight(() => {
    // A refresh in the middle of a payment could bring another balance, which changes the key and
    // would replace the form that the payment was started from.
    if (isPaying()) return;
    startRefresh(async () => {
      // The event ends only after a load that succeeded; after a failed one it stays open for the
      // next time the page comes in sight.
      if (await load()) EventsService.sendEndedEvent('move_payment');
    });
  });

  if (!entry) return <Loading />;
  const { balance, periods, isOutdated, isError } = entry;
  // Outdated figures don't count as known, even while the entry still holds them. An empty list of
  // periods does count, since an array is truthy.
  const isKnown = !isOutdated && !!(balance ?? periods);
  // Outdated figures are taken as about to be replaced, so the loader shows for them instead of
  // the message, unless the entry has an error.
  const isComing = entry.isLoading || isOutdated;
  const common = {
    account,
    options: entry,
    isRefreshing,
    // The form starts anew in either case, but the offers come up only for a customer who is still
    // here to see them.
    onPaid: (isInSight: boolean) => {
      setPayments(payments + 1);
      if (isInSight) onPaid();
    },
  };
  // While the figures are not known the forms are hidden and not removed. As long as the entry
  // keeps its old figures, the draft survives a refresh that ends with the same debt; unmounting
  // the forms here would lose the typed sums.
  return (
    <>
      {!isKnown &&
        (isComing && !isError ? (
          <Loading />
        ) : (
          <Message
            text="Не удалось загрузить данные для оплаты. Обратитесь в службу поддержки."
            onRetry={load}
          />
        ))}
      <View style={isKnown ? styles.form : styles.hidden}>
        {isError && (
          <View style={styles.note}>
            <StaleNote />
          </View>
        )}
        {balance && (
          <HouseholdForm key={`${payments} ${balance.balance}`} {...common} balance={balance} />
        )}
        {periods && (
          <ContractForm
            key={`${payments} ${leftToPay(periods, account)}`}
            {...common}
            periods={periods}
          />
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  content: { alignSelf: 'center', maxWidth: 560 },
  form: { flexGrow: 1 },
  hidden: { display: 'none' },
  note: { paddingTop: 16 },
});
