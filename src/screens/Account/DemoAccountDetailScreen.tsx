/*
 * Draws a sample of the account page from fixed values, with the same kind of status cards and a
 * shorter menu. Only the balance and meter reading rows navigate; the others are disabled. The
 * cards get no onPress, so no table of actions is needed here.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { HeaderTitle } from '#/components/page/HeaderTitle';
import { Page } from '#/components/page/Page';
import { MenuBlock } from '#/components/rows/MenuBlock';
import { colors, layout } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import type { Account } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import { statusCards } from './accountStatus';
import { StatusCards } from './StatusCards';

const number = AppConfig.review_account_number;
/**
 * Built once for the module and not taken from the store, so each render gives the cards the same
 * record.
 */
const account: Account = { id: '', number, short_number: '', balance: 0 };
/**
 * The same facts that the page of a real account works out from the store. The balance counts as
 * known because the zero above is fixed and no load will change it.
 */
const circumstances = { isEntity: false, isBalanceKnown: true, hasDocumentsPage: false };

/** Shows round without an account: what is switched off only tells that it would be there. */
export function DemoAccountDetailScreen() {
  const { setOptions } = useNavigation();
  useEffect(() => {
    // Set in an effect because it changes the navigator, which must not be updated while this
    // screen renders. The title is fixed, so setOptions is the only dependency.
    setOptions({
      headerTitle: ({ tintColor }: { tintColor?: string }) => (
        <HeaderTitle
          title={`Счет №${number}`}
          subtitle="Соколова Мария Ивановна, Самара, ул. Садовая 7"
          tintColor={tintColor}
        />
      ),
    });
  }, [setOptions]);

  return (
    <Page topColor={colors.GRAYISH_BLUE}>
      <View style={styles.band}>
        <StatusCards cards={statusCards(account, circumstances)} />
      </View>
      <MenuBlock
        title="Начисления и платежи"
        separated
        rows={[
          {
            iconName: 'wallet',
            title: 'Баланс',
            onPress: () => NavigationService.navigate('AccountBalance', { id: '', number }),
          },
          { iconName: 'envelope', title: 'Начисления', disabled: true },
          { iconName: 'coins-stack', title: 'Платежи', disabled: true },
          { iconName: 'invoice', title: 'Архив квитанций', disabled: true },
          { iconName: 'download', title: 'Скачать квитанцию', disabled: true },
        ]}
      />
      <MenuBlock
        title="Счетчики"
        rows={[
          {
            iconName: 'meter-device-alt',
            title: 'Передача показаний',
            onPress: () => NavigationService.navigate('MetersList'),
          },
        ]}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  band: { paddingBottom: layout.PAGE_PADDING, backgroundColor: colors.GRAYISH_BLUE },
});
