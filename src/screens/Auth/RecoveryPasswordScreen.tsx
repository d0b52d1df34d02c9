/*
 * Starts a password recovery: the customer gives a contact and the text of a captcha, and the
 * server's answer decides how it goes on. For a phone the same screen turns into a code step,
 * whose token is put into the store for the ResetPassword screen. For a letter the customer is led
 * back to Welcome and told where to look. Individuals also choose a region, which organisations
 * are neither shown nor asked for. The form's state stays in this component during the code step,
 * so the contact is still at hand there.
 */
import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { Touchable } from '#/components/buttons/Touchable';
import { InputBranch } from '#/components/form/InputBranch';
import { InputText } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { FormPage } from '#/components/page/FormPage';
import { withLoading } from '#/components/page/LoadingOverlay';
import { Icon } from '#/components/pictures/Icon';
import { colors } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import { NavigationService } from '#/core/NavigationService';
import { withCountryCode } from '#/core/phone';
import { required } from '#/core/validation';
import { ask } from '#/platform/dialog';
import { setAuth } from '#/store/slices/auth';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { CodeStep } from './CodeStep';

/**
 * Looked up by clientType, so the keys must match its values.
 */
const hints = {
  individual:
    'Если вы укажете email, то на него будет отправлена ссылка для восстановления пароля. Если вы укажете телефон, то на него будет отправлен код для подтверждения.',
  entity:
    'Для восстановения пароля необходимо привязать email к оганизации. Если организации не привязаны к учетной записи, то код подтверждения будет отправлен на указанный контакт.',
};

/** Where the way goes on in a letter. */
const letterTexts = {
  email: 'На указанный адрес отправлено письмо с инструкциями для восстановления пароля',
  organization: 'Письмо с кодом отправлено на email вашей организации',
};

/**
 * The shared rules; individualRules adds the region to them. An organisation has no such field, so
 * a rule for it here would demand something that can't be filled in.
 */
const rules = {
  contact: [required('Вы не указали email или телефон')],
  captcha: [required('Вы не ввели текст с картинки')],
};
const individualRules = { ...rules, branch_code: [required('Вы не выбрали регион')] };

/** Every address is a new one, so that the picture isn't taken from a cache. */
const newPicture = () =>
  `${AppConfig.base_protocol}${AppConfig.base_host}/captcha?cacheBust=${Math.random()}`;

export function RecoveryPasswordScreen() {
  const dispatch = useAppDispatch();
  const { clientType, isIndividual } = useAppSelector((state) => state.main);
  const [step, setStep] = useState<'contact' | 'code'>('contact');
  // The function itself is passed, not its result, so the first address is made once. The address
  // must stay in the state: made anew while drawing, it would fetch another picture with every
  // typed letter.
  const [picture, setPicture] = useState(newPicture);

  const form = useForm({
    values: { branch_code: '', contact: '', captcha: '' },
    fields: isIndividual ? ['branch_code', 'contact', 'captcha'] : ['contact', 'captcha'],
    rules: isIndividual ? individualRules : rules,
    onSubmit: async ({ branch_code, captcha, ...typed }) => {
      // The contact is brought into the form that the server gets and written back to the form.
      // The code step reads it from there, so resending and verifying use the same contact as the
      // first request.
      const contact = withCountryCode(typed.contact);
      form.change({ contact });
      const type = await sendCode(contact, branch_code, captcha);
      // 'phone' opens the code step, while 'email' and 'organization' have a text in letterTexts
      // and go on by letter. With a type outside these three the form simply stays open.
      if (type === 'phone') return setStep('code');
      if (!(type in letterTexts)) return;
      // Navigation comes first, so the message appears over Welcome and closing it doesn't bring
      // the customer back to the form.
      NavigationService.navigate('Welcome');
      await ask({ text: letterTexts[type] });
    },
  });
  const { branch_code, contact } = form.values;

  /** A picture serves once: after a refusal there is another one to read. */
  const showNewPicture = () => {
    // The picture and the typed text change together, since the old text can't match the new
    // picture. Pressing the picture runs this too.
    setPicture(newPicture());
    form.change({ captcha: '' });
  };

  const sendCode = async (to: string, region: string, captcha: string) => {
    try {
      // Only an individual's request carries the region; for an organisation it is left out, as
      // its value is still the empty initial one.
      const { content } = await withLoading(() =>
        isIndividual
          ? KvApi.resetPasswordSendCode({ contact: to, branch_code: region, captcha })
          : KvApi.resetEntityPasswordSendCode({ contact: to, captcha }),
      );
      return content.type;
    } catch (error) {
      showNewPicture();
      // Thrown on so that onSubmit stops here and doesn't choose a next step without a type.
      throw error;
    }
  };

  if (step === 'code') {
    return (
      <CodeStep
        title="Код из СМС"
        hint={
          'На ваш телефон отправлено СМС сообщение с 6-ти значным кодом для смены пароля. Никому не сообщайте его!\n' +
          'Срок действия кода - 10 минут'
        }
        button="Подтвердить"
        onResend={() => KvApi.refreshRestorePasswordContactCode({ contact })}
        verify={async (code) => {
          // The answer's token stands for the confirmed code from now on. ResetPasswordScreen
          // reads it from auth.letter together with the contact, client type and region, so it
          // must be in the store before that screen opens. If verification throws, nothing is
          // stored.
          const { content } = await KvApi.verifyRestorePasswordContact({ contact, code });
          const { token } = content;
          dispatch(setAuth({ letter: { type: clientType, token, contact, branch_code } }));
        }}
        onVerified={() => NavigationService.navigate('ResetPassword')}
      />
    );
  }

  return (
    <FormPage buttons={<Button title="Отправить" onPress={form.submit} />}>
      {isIndividual && (
        <InputBranch
          title="Ваш регион"
          placeholder="Выберите ваш регион"
          required
          value={branch_code}
          onValueChange={({ code }) => form.change({ branch_code: code })}
          {...form.field('branch_code')}
        />
      )}
      <InputText
        {...form.text('contact')}
        title="Ваш email или телефон"
        required
        placeholder="Введите email или телефон"
        keyboardType="email-address"
        autoComplete="username"
        description={hints[clientType]}
      />
      <Touchable
        aria-label="Показать другую картинку"
        onPress={showNewPicture}
        style={styles.captcha}
      >
        <Image source={{ uri: picture }} aria-label="Текст на картинке" style={styles.picture} />
        <Icon name="refresh-o" size={24} color={colors.CARROT_ORANGE} />
      </Touchable>
      <InputText
        {...form.text('captcha')}
        title="Введите текст с картинки"
        required
        placeholder="Введите текст с картинки"
        autoComplete="off"
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  captcha: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 16,
    marginTop: 24,
  },
  picture: { width: 180, height: 60, borderRadius: 4 },
});
