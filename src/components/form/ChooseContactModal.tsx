/*
 * A field that opens a sheet for choosing an e-mail or phone, or for adding one. The sheet goes
 * through three steps: the list of contacts from the store, a form that sends a new contact to the
 * server, and a form for the code that confirms it. The step and the new contact are held by the
 * outer component, because each form is unmounted when the next step begins. A contact from the
 * list and a freshly confirmed one end in the same function, which closes the sheet and reports
 * the choice.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { useStillOpen } from '#/components/page/useStillOpen';
import { PageRow } from '#/components/rows/PageRow';
import { OptionList } from '#/components/sheets/OptionList';
import { Sheet } from '#/components/sheets/Sheet';
import { layout } from '#/components/style/theme';
import { type Id, sameId } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { ClientContact, ContactType } from '#/core/api/records';
import { holdTogether } from '#/core/holdTogether';
import { required } from '#/core/validation';
import { loadContacts, verifyContact } from '#/store/slices/profileContacts';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { CodeConfirmation } from './CodeConfirmation';
import type { InputFieldProps } from './InputField';
import { InputEmail, InputPhoneNumber } from './InputText';
import { PickerField } from './PickerField';
import { useForm } from './useForm';

/**
 * Shown in the list in place of whatever error the store holds.
 */
export const NO_CONTACTS = 'Не удалось загрузить контакты';

/**
 * Keyed by contact type, so a new type needs an entry here. The literal types from "as const" let
 * the icon names pass as such.
 */
const kinds = {
  email: { iconName: 'email', listTitle: 'Выберите email' },
  phone: { iconName: 'phone-call', listTitle: 'Выберите номер телефона' },
} as const;

interface Props extends InputFieldProps {
  contactType: ContactType;
  selectedItemId?: Id | null;
  placeholder: string;
  /** Called with a contact from the list, or with the one that has just been confirmed. */
  onContactSelected: (contact: ClientContact) => void;
  disabled?: boolean;
  /** The sheet is open from the start. */
  isOpened?: boolean;
  /** A contact to be added: the sheet begins with it. */
  newValue?: string;
}

/**
 * One of the customer's confirmed e-mails or phones. A new one is added and confirmed with a code
 * on the same sheet.
 */
export function ChooseContactModal({
  contactType,
  selectedItemId,
  placeholder,
  onContactSelected,
  disabled,
  isOpened = false,
  newValue = '',
  ...field
}: Props) {
  const dispatch = useAppDispatch();
  // E-mails and phones share one list in the store. The sheet filters it by type, while the text
  // of the field is looked up by id among all of them.
  const { contacts, profileContactsLoading, profileContactsLoadingError } = useAppSelector(
    (state) => state.profileContacts,
  );
  const [isOpen, setOpen] = useState(isOpened);
  // This is the state at mounting. A new value by itself doesn't open the sheet; that takes
  // isOpened.
  const [step, setStep] = useState<'list' | 'new' | 'code'>(newValue ? 'new' : 'list');
  // What the customer entered in the form, kept for the code step: checking the code and sending
  // it again both need the contact's text.
  const [added, setAdded] = useState('');

  // Also at every opening: an earlier load may have failed.
  useEffect(() => {
    // This runs at mounting and at each change of isOpen, so closing the sheet loads the contacts
    // too.
    dispatch(loadContacts());
  }, [dispatch, isOpen]);

  // Both ways to a contact end here. The caller is told after the sheet has been asked to close.
  const choose = (contact: ClientContact) => {
    setOpen(false);
    onContactSelected(contact);
  };

  const { iconName, listTitle } = kinds[contactType];
  const titles = {
    list: listTitle,
    new: 'Добавление нового контакта',
    code: 'Подтверждение контакта',
  };

  return (
    <PickerField
      {...field}
      {...{ placeholder, disabled, isOpen }}
      text={contacts.find(({ id }) => sameId(id, selectedItemId))?.contact}
      onPress={() => {
        // The step outlives a closed sheet. Without this, someone who left at the code would find
        // the code form again at the next opening. The form for a new contact, once reached from
        // the list, still begins with newValue.
        setStep('list');
        setOpen(true);
      }}
    >
      <Sheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        title={titles[step]}
        scrolls={step !== 'list'}
      >
        {step === 'list' && (
          <OptionList
            options={contacts
              .filter(({ type }) => type === contactType)
              .map((contact) => ({ id: contact.id, title: contact.contact, iconName, contact }))}
            selected={[selectedItemId]}
            onPress={({ contact }) => choose(contact)}
            isLoading={profileContactsLoading}
            error={profileContactsLoadingError && NO_CONTACTS}
            onRetry={() => dispatch(loadContacts())}
            footer={
              <PageRow
                title="Добавить новый"
                iconName="plus"
                isLastElement
                onPress={() => setStep('new')}
              />
            }
          />
        )}
        {step === 'new' && (
          <NewContact
            type={contactType}
            initial={newValue}
            onAdded={(contact) => {
              // The contact is stored before the step changes, so the code form never starts with
              // the previous one.
              setAdded(contact);
              setStep('code');
            }}
          />
        )}
        {step === 'code' && <ContactCode type={contactType} contact={added} onConfirmed={choose} />}
      </Sheet>
    </PickerField>
  );
}

interface NewContactProps {
  type: ContactType;
  initial: string;
  onAdded: (contact: string) => void;
}

/**
 * Collects the contact and hands its text on; there is no contact record to choose until the code
 * is confirmed.
 */
function NewContact({ type, initial, onAdded }: NewContactProps) {
  const isStillOpen = useStillOpen();
  const form = useForm({
    values: { contact: initial },
    rules: { contact: [required('Вы не указали контакт')] },
    onSubmit: async ({ contact }) => {
      // If this request fails, the line after it isn't reached and the sheet stays at this form.
      // The check after the wait matters because onAdded changes state of the outer component,
      // which is still there after closing: a late answer could switch a reopened sheet from its
      // list to the code.
      await KvApi.addContact({ type, contact });
      if (isStillOpen()) onAdded(contact);
    },
  });
  // Shared by both inputs, so they differ in the kind of field and its wording alone.
  const field = { ...form.text('contact'), required: true, autoFocus: true };
  return (
    <View role="form" style={styles.form}>
      {type === 'phone' ? (
        <InputPhoneNumber {...field} title="Телефон" />
      ) : (
        <InputEmail {...field} title="Электронная почта" placeholder="Введите email" />
      )}
      <Button title="Добавить" isLoading={form.busy} onPress={form.submit} />
    </View>
  );
}

interface ContactCodeProps {
  type: ContactType;
  contact: string;
  onConfirmed: (contact: ClientContact) => void;
}

function ContactCode({ type, contact, onConfirmed }: ContactCodeProps) {
  const isStillOpen = useStillOpen();
  const dispatch = useAppDispatch();
  const form = useForm({
    values: { code: '' },
    rules: { code: [required('Вы не указали код')] },
    onSubmit: async ({ code }) => {
      // Spaces around a pasted code are cut off before it is sent. The result is the contact
      // record that the caller receives, so nothing has to be searched for in the list.
      const confirmed = await dispatch(verifyContact(type, contact, code.trim()));
      // Whoever has closed the sheet finds the contact in the list, and has chosen nothing.
      if (isStillOpen()) onConfirmed(confirmed);
    },
  });
  return (
    <View role="form" style={styles.form}>
      <CodeConfirmation
        {...form.text('code')}
        hint={holdTogether(
          'На указанный контакт отправлено сообщение с 6-ти значным кодом. Никому не сообщайте его!\n' +
            'Срок действия кода - 10 минут',
        )}
        onResend={() => KvApi.refreshContactCode({ type, contact })}
      />
      <Button title="Подтвердить" isLoading={form.busy} onPress={form.submit} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 24, paddingHorizontal: layout.PAGE_PADDING },
});
