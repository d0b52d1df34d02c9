/*
 * Signs a customer in by login and password or, for individuals, through a social network, and
 * manages the saved accounts of the chosen client kind. The form starts from a saved account and
 * is refilled when another is picked or forgotten. A submit goes through signIn; a refusal is
 * counted by the help hook, which decides when help is offered, and then goes back to the form.
 * When a PIN is set, the page works with accounts stripped of their passwords, while deletion
 * still filters the full list in the store.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsContainer } from '#/components/buttons/ButtonsContainer';
import { IconButton } from '#/components/buttons/IconButton';
import { SocialButtons } from '#/components/buttons/SocialButtons';
import { fieldButton } from '#/components/form/FieldLine';
import { InputBranch } from '#/components/form/InputBranch';
import { InputPassword, InputText } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { InfoMessage } from '#/components/messages/InfoMessage';
import { VpnWarningBlock } from '#/components/messages/VpnWarningBlock';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { AppealSent } from '#/components/sheets/AppealSent';
import { colors, inks, layout } from '#/components/style/theme';
import type { ClientType } from '#/core/api/AppConfig';
import { NavigationService } from '#/core/NavigationService';
import { ENTITY_REGIONS_TEXT } from '#/core/regions';
import { lkLogin, type Rule, type Rules, required } from '#/core/validation';
import { ask } from '#/platform/dialog';
import { signInChosen } from '#/store/session';
import {
  isSameSignIn,
  type SavedUserAccount,
  setUserAccounts,
  withoutPasswords,
} from '#/store/slices/user';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { ChoiseAccountModal } from './ChoiseAccountModal';
import { credentialsOf } from './credentials';
import { kinds } from './kinds';
import { signIn, signInSocially } from './signIn';
import { useHelp } from './signInHelp';

/**
 * Both the button's caption and the answer that `forget` compares with, so the two must stay the
 * same string.
 */
const CONFIRM = 'Подтвердить';

/**
 * Builds a complete set of values, for the first fill and for each refill, so nothing of an
 * earlier account, such as its branch, lingers. Without an account the login type comes from the
 * client kind and the rest is blank.
 */
const formOf = (kind: ClientType, account?: SavedUserAccount | null) => ({
  login_type: account?.type ?? kinds[kind].loginType,
  login: account?.login ?? '',
  password: account?.password ?? '',
  branch_code: account?.branch ?? '',
});

const contact = lkLogin();
const loginRule: Rule = {
  ...contact,
  // The contact check applies only to the 'contact' login type. With 'login', for example, the
  // first half is already true and whatever was typed passes this rule.
  passes: (login, values) => values.login_type !== 'contact' || contact.passes(login, values),
};

const rules: Rules = {
  login: [required('Вы не указали логин')],
  password: [required('Вы не указали пароль')],
};
/**
 * Individuals must also choose a region, and their login gets the contact check on top of the
 * required one.
 */
const individualRules: Rules = {
  login: [required('Вы не указали логин'), loginRule],
  password: [required('Вы не указали пароль')],
  branch_code: [required('Вы не выбрали регион')],
};

export function LoginScreen() {
  const dispatch = useAppDispatch();
  const { clientType, isIndividual, isEntity } = useAppSelector((state) => state.main);
  const user = useAppSelector((state) => state.user);
  // Whoever holds the device could read them here, or sign in without the PIN.
  const hasPin = useAppSelector((state) => state.security.pinCode.enabled);
  // `accounts` and `currentAccount` may lack their passwords from here on; `user` still has them.
  const { accounts, currentAccount } = hasPin ? withoutPasswords(user) : user;
  const [isChooserOpen, setChooserOpen] = useState(false);

  const isOfThisKind = (account: SavedUserAccount | null) => account?.clientType === clientType;
  // Accounts of the other client kind stay in the store but are neither listed here nor touched by
  // "delete all".
  const saved = accounts.filter(isOfThisKind);

  // The current account comes first in the search, so it wins if it is of this kind; otherwise the
  // first saved one of the kind fills the form. With none, find gives undefined and the form
  // starts blank.
  const form = useForm({
    values: formOf(clientType, [currentAccount, ...accounts].find(isOfThisKind)),
    fields: isIndividual ? ['login', 'password', 'branch_code'] : ['login', 'password'],
    rules: isIndividual ? individualRules : rules,
    onSubmit: async ({ login_type, branch_code, ...typed }) => {
      // The form's names are mapped to those of a saved account. An unchosen region is an empty
      // string in the form and becomes undefined here.
      const account = {
        type: login_type,
        ...typed,
        branch: branch_code || undefined,
        clientType,
      };
      // Each attempt first takes back an earlier offer of help. `help` is declared further down,
      // because it needs the form's values, but this callback runs only after the render has set
      // it.
      help.withdraw();
      try {
        await dispatch(signIn(account));
      } catch (error) {
        // The refusal is counted under the login that credentialsOf gives for the account, not
        // under the raw text of the field.
        const sent = credentialsOf(account).login;
        help.countRefusal(error, { login: sent, account_number: sent, login_type });
        // Counting must not swallow the error: the form needs it to show the refusal.
        throw error;
      }
    },
  });
  const { login, password, branch_code } = form.values;

  // Another browser tab may set one while this form is filled in.
  const clearPassword = useEffectEvent(() => form.change({ password: '' }));
  // The effect event sees the latest form without being a dependency, so the password is cleared
  // when hasPin turns true and not on each keystroke.
  useEffect(() => {
    if (hasPin) clearPassword();
  }, [hasPin]);

  const help = useHelp('login', {
    branch_code,
    describe: (region) => `Данные, указанные при входе: логин ${login}, регион: ${region}`,
  });

  // Also called by `forget` with no account, which leaves a blank form. The chooser closes either
  // way.
  const fill = (account?: SavedUserAccount) => {
    form.change(formOf(clientType, account));
    setChooserOpen(false);
  };

  /** Forgets one account, or all that the chooser lists. */
  const forget = async (forgotten: SavedUserAccount[], title: string, text: string) => {
    const answer = await ask({
      title,
      text,
      buttons: [CONFIRM, 'Отменить'],
      destructive: CONFIRM,
    });
    // Anything but the confirming answer changes nothing.
    if (answer !== CONFIRM) return;
    // Compares by isSameSignIn and not by object identity, since stripped accounts need not be the
    // same objects as those in the store.
    const isLeft = (account: SavedUserAccount) => !forgotten.some(isSameSignIn(account));
    // With A and B saved, forgetting A makes B next; forgetting both leaves undefined.
    const next = saved.find(isLeft);
    // Filters the store's own list. Saving back the stripped `accounts` would, with a PIN set,
    // wipe the passwords of those that remain.
    dispatch(setUserAccounts(user.accounts.filter(isLeft)));
    // The PIN, and with it the other passwords, goes only with the sign-in that it belongs to.
    if (currentAccount && forgotten.some(isSameSignIn(currentAccount))) {
      // Forgetting an account that is not the current one skips this and leaves the current
      // sign-in alone.
      dispatch(signInChosen(next ?? null));
    }
    fill(next);
  };
  const forgetOne = (account: SavedUserAccount) =>
    forget(
      [account],
      'Вы уверены, что хотите удалить данные для входа?',
      'Эти данные будут удалены из списка сохраненных',
    );
  // Hands over `saved`, so "all" means all of this client kind.
  const forgetAll = () =>
    forget(
      saved,
      'Вы уверены, что хотите удалить все данные для входа?',
      'Из списка будут удалены все данные для входа',
    );

  // The saved accounts decide the extra buttons: with two or more the chooser can be opened from
  // the field and from a button, with exactly one a button deletes it directly, and with none
  // neither appears.
  return (
    <Page>
      <PageContent narrowed>
        {/* Password managers fill in and save what stands in a form. */}
        <View role="form" style={styles.form}>
          {isEntity && <InfoMessage text={ENTITY_REGIONS_TEXT} style={styles.regions} />}
          <VpnWarningBlock hasCross />
          <InputText
            {...form.text('login')}
            title="Логин"
            required
            placeholder={kinds[clientType].loginPlaceholder}
            error={form.errors.login?.[0]}
            keyboardType="email-address"
            autoComplete="username"
            right={
              saved.length > 1 && (
                <IconButton
                  name="chevron-right"
                  size={18}
                  color={colors.SLATE_GRAY}
                  label="Список аккаунтов"
                  onPress={() => setChooserOpen(true)}
                  style={fieldButton}
                />
              )
            }
          />
          <InputPassword
            {...form.text('password')}
            title="Пароль"
            required
            placeholder="Введите пароль"
            returnKeyType="go"
          />
          {isIndividual && (
            <InputBranch
              title="Регион"
              placeholder="Выберите регион"
              required
              value={branch_code}
              onValueChange={({ code }) => form.change({ branch_code: code })}
              {...form.field('branch_code')}
            />
          )}
          <ButtonsContainer style={styles.buttons}>
            <Button
              title="Войти"
              disabled={!login || !password || (isIndividual && !branch_code)}
              onPress={form.submit}
            />
            {saved.length > 1 && (
              <Button inverted title="Сменить аккаунт" onPress={() => setChooserOpen(true)} />
            )}
            {saved.length === 1 && (
              <Button
                inverted
                title="Удалить данные для входа"
                titleStyle={{ color: inks.RED }}
                onPress={() => forgetOne(saved[0] as SavedUserAccount)}
              />
            )}
            <Button
              inverted
              title="Забыли пароль?"
              onPress={() => NavigationService.navigate('RecoveryPassword')}
            />
            {help.isOffered && <Button inverted title="Помощь со входом" onPress={help.open} />}
            {isIndividual && (
              <SocialButtons
                type="auth"
                title="Войти через социальные сети"
                onPress={(social, proof) =>
                  dispatch(signInSocially(social, proof)).catch(form.refuse)
                }
              />
            )}
          </ButtonsContainer>
        </View>
      </PageContent>
      <AppealSent />
      <ChoiseAccountModal
        title="Список аккаунтов"
        items={saved}
        isOpen={isChooserOpen}
        onClose={() => setChooserOpen(false)}
        onPress={fill}
        deleteItem={forgetOne}
        deleteAllItem={forgetAll}
      />
    </Page>
  );
}

/**
 * The form already pads its content, so the buttons drop their own side padding to line up with
 * the fields.
 */
const styles = StyleSheet.create({
  form: { flexGrow: 1, padding: layout.PAGE_PADDING },
  regions: { marginBottom: 12, borderRadius: 8 },
  buttons: { paddingHorizontal: 0, paddingBottom: 0 },
});
