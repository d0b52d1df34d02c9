/*
 * Lets a signed-in customer write an appeal on one page, after the catalogue of topics, reasons
 * and services has been fetched; anyone else gets `StrangerLetter`. `TicketForm` begins with the
 * catalogue's user and the route's parameters, then derives its pickers from the current values:
 * the organisation narrows the accounts, the topic narrows the reasons, and a reason may call for
 * a service. Submitting turns the files into ids and hands the letter to `useLetter`, whose
 * outcome replaces the form.
 */
import { useState } from 'react';
import { Button } from '#/components/buttons/Button';
import { allOrNone, idsToSend, useAttachments, withFlaws } from '#/components/form/attachments';
import { ErrorField } from '#/components/form/ErrorField';
import { InputPicker } from '#/components/form/InputPicker';
import { InputEmail, InputPhoneNumber, InputText } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { FormPage } from '#/components/page/FormPage';
import { Page } from '#/components/page/Page';
import { useLoaded } from '#/components/page/useLoaded';
import { type Id, sameId } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { TicketFormData } from '#/core/api/records';
import { applyMask, PHONE_PATTERN } from '#/core/masks';
import { useParams } from '#/core/NavigationService';
import { phone, type Rules, required } from '#/core/validation';
import { isLogged } from '#/store/session';
import { createTicket } from '#/store/slices/tickets';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { answerableEmail } from './appealChecks';
import { LetterFields } from './LetterFields';
import { SentPage } from './SentPage';
import { StrangerLetter } from './StrangerLetter';
import { useLetter } from './useLetter';

/** Reasons that are about one service of several. */
const WITH_SERVICE = ['quality_public_services'];

/**
 * These apply whatever is chosen. The two sets below are added only when the current values call
 * for an account or a service.
 */
const rules: Rules = {
  full_name: [required('Вы не указали ФИО')],
  phone: [required('Вы не указали телефон'), phone()],
  email: [required('Вы не указали E-mail'), answerableEmail('Неверно заполнен e-mail')],
  category_code: [required('Вы не указали тему обрашения')],
  subcategory_code: [required('Вы не указали причину обращения')],
  message: [required('Вы не указали текст обращения')],
};
const accountRules: Rules = { account_id: [required('Вы не указали номер лиц. счета')] };
const serviceRules: Rules = { service_code: [required('Вы не указали услугу')] };

/** An appeal on a single page. */
export function OnePageAppealScreen() {
  return useAppSelector(isLogged) ? <CustomerLetter /> : <StrangerLetter />;
}

function CustomerLetter() {
  const [catalogue, setCatalogue] = useState<TicketFormData>();
  const page = useLoaded(!!catalogue, () =>
    KvApi.ticketForm({}).then(({ content }) => setCatalogue(content)),
  );
  // `TicketForm` is mounted only with a catalogue, because it takes its first values from
  // `catalogue.user` and has no state for a missing one.
  return catalogue ? <TicketForm catalogue={catalogue} /> : <Page {...page} />;
}

/**
 * The code takes the place of the id, so the pickers can treat topics, reasons and services like
 * accounts: `{ code: 'a', name: 'B' }` becomes `{ id: 'a', title: 'B' }`.
 */
const toOption = ({ code, name }: { code: string; name: string }) => ({ id: code, title: name });

function TicketForm({ catalogue }: { catalogue: TicketFormData }) {
  // The catalogue may come without services; the empty list then keeps `services.map` from
  // throwing.
  const { categories, subcategories, service: services = [], user } = catalogue;
  const route = useParams('CreateTicketFromMore');
  const dispatch = useAppDispatch();
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const objects = useAppSelector((state) => state.account.objects);
  const attachments = useAttachments<'files'>();
  // This one list is shown, decides whether the button is disabled, and is what gets sent, so the
  // three agree on which files are at fault.
  const files = withFlaws(attachments.places.files);
  const isSpoilt = files.some(({ error, flaw }) => error || flaw);
  const { send, outcome } = useLetter();

  /** All of a household, or those of one organisation. */
  const accountsOf = (id: Id) =>
    objects
      .filter((object) => !isEntity || sameId(object.id, id))
      .flatMap((object) => object.accounts.map(({ id, number }) => ({ id, title: number })));

  // Values from the route win over the empty defaults. An account or an organisation given there
  // has no picker on the page, yet it's validated and sent like a chosen one.
  const form = useForm({
    values: {
      full_name: user.fio,
      phone: user.contacts.phone ?? '',
      email: user.contacts.email ?? '',
      object_id: route.organizationId ?? ('' as Id),
      account_id: route.id ?? ('' as Id),
      category_code: route.categoryCode ?? '',
      subcategory_code: route.subcategoryCode ?? '',
      service_code: '',
      message: '',
    },
    // Depends on the values because the duties do. In a household `accountsOf` ignores the
    // organisation, so an account is demanded as soon as there is one to choose; with no accounts
    // the rule drops out, since the page then shows no picker to satisfy it.
    rules: ({ object_id, subcategory_code }) => ({
      ...rules,
      // An organisation may also write without saying which one it is.
      ...(accountsOf(object_id).length > 0 && accountRules),
      ...(WITH_SERVICE.includes(subcategory_code) && serviceRules),
    }),
    onSubmit: async ({ object_id, ...ticket }) => {
      const ids = await idsToSend(files);
      // Without ids the letter isn't sent, and the form keeps what was typed.
      if (!ids) return;
      // `object_id` is kept out of `ticket` so that an unchosen organisation goes as `undefined`
      // instead of an empty string. The phone goes twice, as the form holds it and with the mask
      // applied.
      const letter = {
        ...ticket,
        phoneFormatted: applyMask(PHONE_PATTERN, ticket.phone),
        object_id: object_id || undefined,
        files: ids,
      };
      // The creation is passed as a function, which leaves it to `send` when to run it.
      await send(letter, () => dispatch(createTicket(letter)));
    },
  });
  const { values, errors, change } = form;

  // No hook may be called below this return: React needs the same hooks at each render, and these
  // would be skipped once there is an outcome.
  if (outcome) return <SentPage {...outcome} />;

  // Gives a picker its options, the chosen one and the field's form props. The value is
  // `undefined` when no option matches. Props written after the spread win, and the organisation
  // and the topic rely on this: their own `onChange` also clears the account or the reason, so a
  // reason of the former topic can't stay behind under a new one.
  const picker = <Option extends { id: Id }>(name: keyof typeof values, data: Option[]) => ({
    data,
    value: data.find(({ id }) => sameId(id, values[name])),
    ...form.field(name),
    onChange: ({ id }: Option) => change({ [name]: id }),
  });
  // Empty until a topic is chosen, and also for a topic that the catalogue lists no reasons for.
  const reasons = subcategories[values.category_code] ?? [];
  const documents = reasons.find(({ code }) => code === values.subcategory_code)?.documents;
  // An account or an organisation in the route settles whom the letter is about, so neither picker
  // is shown.
  const isAccountOpen = !route.id && !route.organizationId;
  const accounts = accountsOf(values.object_id);

  return (
    <FormPage
      buttons={
        <>
          {Object.keys(errors).length > 0 && <ErrorField text="Ошибка ввода данных" />}
          {isSpoilt && (
            <ErrorField text="Ошибка! Среди прикрепленных файлов есть некорректно загруженные!" />
          )}
          <Button title="Отправить" disabled={isSpoilt} onPress={form.submit} />
        </>
      }
    >
      <InputText
        {...form.text('full_name')}
        title="ФИО"
        placeholder="Введите ФИО полностью"
        required
      />
      <InputPhoneNumber {...form.text('phone')} title="Телефон" required />
      <InputEmail {...form.text('email')} title="E-mail" required />
      {isAccountOpen && isEntity && (
        <InputPicker
          {...picker(
            'object_id',
            objects.map(({ id, name = '' }) => ({ id, title: name })),
          )}
          title="Наименование организации"
          placeholder="Выберите организацию"
          onChange={({ id }) => change({ object_id: id, account_id: '' })}
        />
      )}
      {isAccountOpen && accounts.length > 0 && (
        <InputPicker
          {...picker('account_id', accounts)}
          title={isEntity ? 'Договор' : 'Лицевой счет'}
          placeholder={isEntity ? 'Выберите договор' : 'Введите номер лиц. счета'}
          required={!isEntity}
        />
      )}
      <InputPicker
        {...picker('category_code', categories.map(toOption))}
        title="Тема обращения"
        placeholder="Выберите тему обращения"
        required
        onChange={({ id }) => change({ category_code: id, subcategory_code: '' })}
      />
      <InputPicker
        {...picker('subcategory_code', reasons.map(toOption))}
        title="Причина обращения"
        placeholder="Выберите причину обращения"
        required
      />
      {WITH_SERVICE.includes(values.subcategory_code) && (
        <InputPicker
          {...picker('service_code', services.map(toOption))}
          title="Услуга"
          placeholder="Выберите услугу"
          required
        />
      )}
      <LetterFields
        message={form.text('message')}
        attachments={{ ...attachments, places: { files } }}
        sizeLimit="размером до 10 МБ каждый"
        documents={documents}
        fit={allOrNone}
      />
    </FormPage>
  );
}
