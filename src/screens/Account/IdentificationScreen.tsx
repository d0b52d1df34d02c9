/*
 * Gives access to an organisation's contracts through a form of one or two steps. With the
 * organisation's data, the first submit asks for a code to be mailed and the second sends that
 * code; with a code from an office, a single submit is enough. The step chooses the fields, the
 * rules and what submitting does, while one form object holds the values throughout. Either code
 * goes to validateIdentificationCode, after which the screen closes.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { FormSwitchSelector } from '#/components/form/FormSwitchSelector';
import { InputBranch } from '#/components/form/InputBranch';
import { InputPicker } from '#/components/form/InputPicker';
import { InputText } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { InfoMessage } from '#/components/messages/InfoMessage';
import { FormPage } from '#/components/page/FormPage';
import { withLoading } from '#/components/page/LoadingOverlay';
import { useClose } from '#/components/page/useClose';
import { colors, fonts, inks } from '#/components/style/theme';
import { KvApi } from '#/core/api/KvApi';
import { maxLength, minLength, type Rule, type Rules, required } from '#/core/validation';
import { validateIdentificationCode } from '#/store/slices/account/changes';
import { useAppDispatch } from '#/store/store';

/**
 * A constant of its own because kind is compared with it by identity. The list below must hold
 * this very object, or the КПП field and its rules wouldn't be chosen.
 */
const ENTITY = { id: 'entity', title: 'Юридическое лицо' } as const;
const businessKinds = [ENTITY, { id: 'ip', title: 'Индивидуальный предприниматель' }] as const;

/**
 * The values are names of steps, so the selector can hand them straight to setStep. The mailed
 * code isn't among them: it is reached only by submitting the data.
 */
const ways = [
  { value: 'data', label: 'По данным организации' },
  { value: 'officeCode', label: 'По коду идентификации' },
] as const;

const isNumber: Rule = {
  message: 'Можно использовать только цифры',
  // '012' reads as 12 and passes, while '12a' gives NaN and fails. Empty text gives 0 and passes,
  // so an empty field is left to required.
  passes: (text) => !Number.isNaN(Number(text)),
};

const dataRules: Rules = {
  inn: [
    required('Вы не указали ИНН'),
    isNumber,
    minLength(10, 'Минимум 10 символов'),
    maxLength(12, 'Максимум 12 символов'),
  ],
  account_number: [required('Вы не указали № договора')],
  branch_code: [required('Вы не указали регион')],
};
/**
 * Minimum and maximum together demand exactly nine characters. Kept apart from dataRules because
 * an entrepreneur isn't shown this field and couldn't satisfy a required rule for it.
 */
const entityRules: Rules = {
  ...dataRules,
  kpp: [
    required('Вы не указали КПП'),
    isNumber,
    minLength(9, 'Минимум 9 символов'),
    maxLength(9, 'Максимум 9 символов'),
  ],
};
/**
 * Serves the office code and the mailed one, which share one field.
 */
const codeRules: Rules = { code: [required('Вы не указали код')] };

/** Whoever proves to speak for an organisation sees its contracts. */
export function IdentificationScreen() {
  const dispatch = useAppDispatch();
  const close = useClose();
  const [kind, setKind] = useState<(typeof businessKinds)[number]>(ENTITY);
  /** The organisation's data, a code from an office, or the code that was mailed for the data. */
  const [step, setStep] = useState<'data' | 'officeCode' | 'mailedCode'>('data');

  // Rules follow the step first and the kind second: outside the data step the kind no longer
  // matters.
  const form = useForm({
    values: { inn: '', kpp: '', account_number: '', branch_code: '', code: '' },
    fields: step === 'data' ? ['inn', 'kpp', 'account_number', 'branch_code'] : ['code'],
    rules: step !== 'data' ? codeRules : kind === ENTITY ? entityRules : dataRules,
    // The code is split off so that the request for a mailed code carries only the organisation's
    // data and user_type.
    onSubmit: async ({ code, ...organization }) => {
      if (step === 'data') {
        await withLoading(() =>
          KvApi.entityIdentificationByOrganization({ ...organization, user_type: kind.id }),
        );
        // Returning keeps the first submit from going on to check a code. A rejected request
        // doesn't get here, so the step stays at the data.
        return setStep('mailedCode');
      }
      // Closing follows only a code that was accepted; a rejection leaves the screen open.
      await withLoading(() => dispatch(validateIdentificationCode({ code })));
      close();
    },
  });

  // The key turns from 'false' to 'true' once the code has been mailed, so React mounts a new
  // FormPage and drops whatever state the old one held. The values survive, because the form lives
  // in this component. Switching between data and office code keeps the key and thus the same
  // page.
  return (
    <FormPage
      key={String(step === 'mailedCode')}
      buttons={
        <>
          {step !== 'mailedCode' && (
            <Text style={styles.consent}>
              Нажимая кнопку «Отправить», я подтверждаю, что согласен с мехнизмом предоставления
              доступа к данным по договорам ЮЛ
            </Text>
          )}
          <Button title="Отправить" onPress={form.submit} />
        </>
      }
    >
      {step !== 'mailedCode' && (
        <FormSwitchSelector values={ways} value={step} onChange={setStep} />
      )}
      {step === 'data' && (
        <>
          <InputPicker
            title="Вид предпринимательства"
            required
            placeholder="Выберите вид предпринимательства"
            data={businessKinds}
            value={kind}
            onChange={setKind}
          />
          <InputText
            {...form.text('inn')}
            title="ИНН"
            required
            placeholder="Введите ИНН организации"
            inputMode="numeric"
          />
          {kind === ENTITY && (
            <InputText
              {...form.text('kpp')}
              title="КПП"
              required
              placeholder="Введите КПП организации"
              inputMode="numeric"
            />
          )}
          <InputText
            {...form.text('account_number')}
            title="№ договора"
            required
            placeholder="Введите № договора"
          />
          <InputBranch
            title="Выберите регион организации"
            required
            value={form.values.branch_code}
            onValueChange={({ code }) => form.change({ branch_code: code })}
            {...form.field('branch_code')}
          />
        </>
      )}
      {step === 'mailedCode' && (
        <>
          <Text style={styles.text}>
            На <Text style={styles.accent}>e-mail Вашей организации</Text> был отправлен код
            идентификации, который необходимо указать в поле для завершения процесса идентификации.
          </Text>
          <Text style={styles.text}>
            После идентификации Вы получите доступ ко всем договорам организации, по которой были
            указаны идентификационные данные.
          </Text>
          <Text role="heading" style={styles.title}>
            Введите ваш код идентификации
          </Text>
        </>
      )}
      {step !== 'data' && (
        <InputText
          {...form.text('code')}
          title="Код идентификации"
          required
          placeholder="Введите ваш код"
          autoComplete="one-time-code"
        />
      )}
      {step === 'officeCode' && (
        <InfoMessage
          header="Важная информация!"
          text="Код идентификации можно получить в офисе Компании, при предъявлении паспорта и доверенности на Ваше имя."
          style={styles.note}
        />
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  text: { ...fonts.FONT_B15R, marginBottom: 12, color: colors.SIGNAL_BLACK },
  accent: { ...fonts.FONT_B15S, color: inks.ORANGE },
  title: { ...fonts.FONT_B20, marginTop: 12, color: colors.GRAYISH_BLUE },
  note: { marginTop: 24, borderRadius: 8 },
  consent: { ...fonts.FONT_C13, marginBottom: 4, color: colors.BLACK_69, textAlign: 'center' },
});
