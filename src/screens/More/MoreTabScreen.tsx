/*
 * Builds the tab's menu from rows that depend on two facts in the store: whether the customer is
 * an organisation and whether the account has any objects. A row with a condition is written as
 * the condition followed by the row, so the lists handed to MenuBlock may hold false where a row
 * is left out. The regions are requested on focus, and the call row appears when a phone has been
 * found among them. Most rows navigate, while the others open a dialog, start feedback or dispatch
 * the leaving.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { Page } from '#/components/page/Page';
import { useVersion } from '#/components/page/VersionAndNumberComponent';
import { MenuBlock } from '#/components/rows/MenuBlock';
import type { PageRowProps } from '#/components/rows/PageRow';
import { colors, inks } from '#/components/style/theme';
import { callPhone } from '#/core/callPhone';
import { NavigationService } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';
import { writeFeedback } from '#/screens/Tickets/writeFeedback';
import { loadBranches } from '#/store/slices/auth';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { askToLeave } from './leave';
import { MoreTabHeader } from './MoreTabHeader';

/**
 * Called without its object from here on, so navigate must not rely on "this".
 */
const { navigate } = NavigationService;

async function callContactCentre(phone: string) {
  const answer = await ask({
    title: 'Контакт-центр',
    text: 'Позвонить в Контакт-центр, используя сотовую связь?',
    buttons: ['Да', 'Нет'],
  });
  // The answer is compared with the button's own text, so the two strings must change together.
  // Any other result means no call.
  if (answer === 'Да') await callPhone(phone);
}

/** The contact centre of the customer's region, once the regions are there. */
function useContactCentre() {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  useEffect(() => {
    // Asked for at each return to the screen, not just the first time; losing focus runs the
    // effect too, but does nothing.
    if (isFocused) dispatch(loadBranches());
  }, [isFocused, dispatch]);

  // Runs before the regions have come as well, so branches must hold a list, even an empty one,
  // for the current clientType. The result is undefined when no code matches or the matching
  // branch has no phone2.
  return useAppSelector(
    ({ auth, main, profile }) =>
      auth.branches[main.clientType].list.find(({ code }) => code === profile.client.branch_code)
        ?.phone2,
  );
}

/** What the company knows about the customer. */
const references = (isEntity: boolean): PageRowProps[] =>
  isEntity
    ? [
        {
          title: 'Мои поставщики',
          iconName: 'company',
          onPress: () => navigate('SettingsEntityProviders'),
        },
        {
          title: 'Мои юр.лица',
          iconName: 'work-bag',
          // The page is told by a parameter that organisations are wanted.
          onPress: () => navigate('ProfileAccounts', { isEntity: true }),
        },
      ]
    : [
        {
          title: 'Мои лицевые счета',
          iconName: 'pie-chart',
          onPress: () => navigate('SettingsAccounts'),
        },
        {
          title: 'Мои приборы учета',
          iconName: 'credit-card',
          onPress: () => navigate('SettingsMeters'),
        },
        { title: 'Мои услуги', iconName: 'folder', onPress: () => navigate('SettingsServices') },
        {
          title: 'Мои объекты учета',
          iconName: 'home-alt',
          onPress: () => navigate('SettingsObjects'),
        },
      ];

export function MoreTabScreen() {
  const dispatch = useAppDispatch();
  const isEntity = useAppSelector((state) => state.main.isEntity);
  // The comparison is made inside the selector, so the screen renders again when the answer flips,
  // not at each change of the list. Besides choosing rows it steers the separators: for a person
  // without objects nothing follows the settings block, so separated is false there; with objects
  // the "Инфо" block follows, and for an organisation the exit row does.
  const hasObjects = useAppSelector((state) => state.account.objects.length > 0);
  const version = useVersion();
  // Undefined or empty means that the row for calling is left out.
  const phone = useContactCentre();

  return (
    <Page topColor={colors.CARROT_ORANGE}>
      <MoreTabHeader />
      <MenuBlock
        title="Важное"
        separated
        rows={[
          {
            title: 'Вопрос/Ответ',
            iconName: 'question-mark-o',
            onPress: () => navigate('FAQScreen'),
          },
          {
            title: 'Офисы',
            iconName: 'magnifier-location',
            onPress: () => navigate('Offices'),
          },
          {
            title: 'О приложении',
            iconName: 'premise-info',
            onPress: () => ask({ title: `Версия приложения - ${version}`, buttons: ['OK'] }),
          },
          !!phone && {
            title: 'Позвонить в Контакт-центр',
            iconName: 'phone-call',
            onPress: () => callContactCentre(phone),
          },
          isEntity && {
            title: 'Обратная связь',
            iconName: 'exclamation-mark',
            onPress: writeFeedback,
          },
        ]}
      />
      <MenuBlock
        title="Настройки"
        separated={isEntity || hasObjects}
        rows={[
          {
            title: 'Вход и авторизация',
            iconName: 'user-padlock',
            onPress: () => navigate('EnterAndAuth'),
          },
          hasObjects && {
            title: 'Мои подписки',
            iconName: 'user-plus',
            onPress: () => navigate('Subscriptions'),
          },
          isEntity &&
            hasObjects && {
              title: 'Скрыть договоры',
              iconName: 'eye-crossed',
              // Needs both conditions: an organisation without objects gets neither this row nor
              // the subscriptions.
              onPress: () => navigate('HideContracts'),
            },
        ]}
      />
      {hasObjects && <MenuBlock title="Инфо" separated={isEntity} rows={references(isEntity)} />}
      <MenuBlock
        rows={[
          isEntity && {
            title: 'Выйти из Личного Кабинета',
            titleStyle: { color: inks.RED },
            iconName: 'logout',
            iconBackgroundColor: colors.DEEP_CARMINE_PINK,
            onPress: () => dispatch(askToLeave()),
          },
        ]}
      />
    </Page>
  );
}
