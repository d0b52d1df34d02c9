/*
 * Shows the customer's accounts with promotions above and actions below, and picks what stands in
 * for the list when it has nothing to show. The data come from the store, where HomeStart has them
 * loaded first; this page loads them again on a refresh or a retry. Pressing an account refreshes
 * its balance and opens its details.
 */
import { use } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { Message } from '#/components/messages/Message';
import { ObjectsError } from '#/components/page/ObjectsError';
import { Page } from '#/components/page/Page';
import { AccountPlaceholder, Placeholder } from '#/components/page/Placeholder';
import { AppealSent } from '#/components/sheets/AppealSent';
import { colors, fonts, layout } from '#/components/style/theme';
import { EventsService } from '#/core/analytics';
import type { Account, AccountObject } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import { accountRoute } from '#/screens/Account/accountModel';
import { openAdding } from '#/screens/Account/adding';
import { RetryRow } from '#/screens/Account/RetryRow';
import { initialLoading } from '#/services/initialLoading';
import { quietly } from '#/store/request';
import { refreshBalance } from '#/store/slices/payment';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { HomeActions } from './HomeActions';
import { IsFirstLoad } from './HomeStart';
import { HomeTabHeader } from './HomeTabHeader';
import { ObjectsList } from './ObjectsList';
import { PromoSlider } from './Promotions/PromoSlider';
import { UpdateAppBanner } from './UpdateAppBanner';

/** The first page of a signed-in customer. */
export function HomeTabScreen() {
  const dispatch = useAppDispatch();
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const objects = useAppSelector((state) => state.account.objects);
  const isLoading = useAppSelector((state) => state.account.objectsLoading);
  const isFailed = useAppSelector((state) => state.account.objectsLoadingError);
  const openedAccount = useAppSelector((state) => state.account.openedAccount);
  // Comes from HomeStart around this page; without that provider it would stay at the default,
  // true.
  const isFirstLoad = use(IsFirstLoad);
  const load = () => quietly(dispatch(initialLoading(true)));

  // Takes over the page only when there is nothing to show. If a refresh fails with accounts
  // already there, they stay and a retry row appears above them. The return has to stand below the
  // hooks, whose order must not change between draws.
  if (isFailed && objects.length === 0) return <ObjectsError header={<HomeTabHeader />} />;

  // The balance request is not awaited, so the details open at once and the new balance arrives
  // later.
  const openAccount = (object: AccountObject, account: Account) => {
    EventsService.setStartEvent('target_action_main', { actionId: 'SetShPrfl' });
    dispatch(refreshBalance(account.id));
    NavigationService.navigate('AccountDetail', accountRoute(object, account, isEntity));
  };

  // Reloads the accounts and, if one has been opened, its balance too, side by side. Without an
  // opened account the second entry is no promise, which Promise.all accepts as it is.
  const refresh = () =>
    Promise.all([load(), openedAccount && dispatch(refreshBalance(openedAccount.accountId))]);

  // The order of the empty cases matters: loading is asked about first, so nobody is greeted as a
  // newcomer while accounts are on their way. Objects that exist but leave the list empty lead to
  // the message about hidden contracts.
  return (
    <Page scrolls={false} header={<HomeTabHeader />}>
      <ObjectsList
        objects={objects}
        activeId={openedAccount?.accountId}
        onAccountPress={openAccount}
        onRefresh={refresh}
        header={
          <>
            <PromoSlider isLoading={isFirstLoad} />
            <UpdateAppBanner />
            {isFailed && <RetryRow title="Не удалось обновить счета" onPress={load} />}
          </>
        }
        footer={<HomeActions />}
        empty={
          isLoading ? (
            <Placeholders />
          ) : objects.length === 0 ? (
            <Greeting />
          ) : (
            <Message text="Все договоры скрыты" />
          )
        }
      />
      <AppealSent />
    </Page>
  );
}

/**
 * Three blocks whatever the real number, since it isn't known yet. The thick bottom border makes
 * the grey gap between them.
 */
const Placeholders = () =>
  [1, 2, 3].map((block) => (
    <View key={block} style={styles.placeholder}>
      <View style={styles.titlePlaceholder}>
        <Placeholder width="80%" height={25} />
      </View>
      <AccountPlaceholder />
    </View>
  ));

/**
 * Meets a customer without accounts. Its button does the work of HomeActions, which draws nothing
 * while the list is empty.
 */
function Greeting() {
  const isEntity = useAppSelector((state) => state.main.isEntity);
  // May be missing or empty; the greeting then goes without a name.
  const name = useAppSelector((state) => state.profile.client.name);
  return (
    <View style={styles.greeting}>
      <Text role="heading" style={styles.hello}>
        {name ? `Привет, ${name}!` : 'Привет!'}
      </Text>
      <Text style={styles.text}>
        {isEntity
          ? 'Вы зарегистрировались в личном кабинете для юридических лиц!'
          : 'В личном кабинете пока нет лицевых счетов.'}
      </Text>
      {isEntity && <Text style={styles.text}>Давайте добавим договор Вашей компании!</Text>}
      <Button
        title={isEntity ? '+ Добавить организацию' : '+ Добавить лицевой счет'}
        onPress={() => openAdding(isEntity)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  placeholder: { borderBottomWidth: 24, borderBottomColor: colors.MAIN_GRAY },
  titlePlaceholder: { padding: layout.PAGE_PADDING, paddingBottom: 0 },
  greeting: { gap: 16, padding: 2 * layout.PAGE_PADDING },
  hello: { ...fonts.FONT_H3, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  text: { ...fonts.FONT_R17, color: colors.GRAYISH_BLUE, textAlign: 'center' },
});
