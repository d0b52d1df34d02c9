/*
 * Lets the customer choose which e-mail and phone serve for signing in and, for individuals, link
 * or unlink social networks. The page needs two things in the store, the full list of contacts and
 * a complete profile, and counts as loaded only with both. The choosers show the list and mark the
 * contact that the profile names as main; a choice goes to the server through the store and is
 * followed by a message. Navigation parameters can open a chooser straight away with a new value.
 */
import { StyleSheet } from 'react-native';
import { getSocialDisplayName, SocialButtons } from '#/components/buttons/SocialButtons';
import { ChooseContactModal, NO_CONTACTS } from '#/components/form/ChooseContactModal';
import { withLoading } from '#/components/page/LoadingOverlay';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { useLoaded } from '#/components/page/useLoaded';
import { layout } from '#/components/style/theme';
import type { ClientContact, ContactType, SocialNetwork } from '#/core/api/records';
import { useParams } from '#/core/NavigationService';
import { showFailure } from '#/core/showFailure';
import { ask } from '#/platform/dialog';
import { toggleSocialAuth } from '#/store/slices/profile';
import { fetchAuthContactsPageData, setMainContact } from '#/store/slices/profileContacts';
import { store, useAppDispatch, useAppSelector } from '#/store/store';
import type { RootState } from '#/store/types';

/** All contacts, and in the profile the main ones among them. */
const areKnown = ({ profile, profileContacts }: RootState) =>
  profileContacts.profileContactsLoaded && !profile.client.isPartial;

/** The e-mail and the phone with which the customer signs in. */
export function ProfileContactsScreen() {
  const dispatch = useAppDispatch();
  const { emailPopup, newEmail, phonePopup, newPhone } = useParams('ProfileContacts');
  const contacts = useAppSelector((state) => state.profileContacts.contacts);
  const isKnown = useAppSelector(areKnown);
  // Either may be absent from the profile: socials then becomes an empty object, and main is read
  // with "?." below.
  const { contacts: main, socials = {} } = useAppSelector((state) => state.profile.client);
  const isIndividual = useAppSelector((state) => state.main.isIndividual);

  const load = async () => {
    await dispatch(fetchAuthContactsPageData());
    // The request may end without an error and still leave something out, so the result is
    // checked. The store is read directly because isKnown belongs to the render in which load was
    // created.
    if (!areKnown(store.getState())) throw new Error('No contacts');
  };
  const course = useLoaded(isKnown, load, { isRefreshed: true, failure: NO_CONTACTS });

  const choose = async (contact: ClientContact) => {
    try {
      // The overlay covers only the request; the messages come after it has ended.
      await withLoading(() => dispatch(setMainContact(contact)));
    } catch (error) {
      // Returns here, or the message of success would follow the failure.
      return showFailure(error, 'Не удалось изменить контакт');
    }
    await ask({ title: 'Успешно!', text: 'Контакт для авторизации успешно изменен' });
  };

  /** With the proof that the network has given it is linked, without one unlinked. */
  const toggleNetwork = async (social: SocialNetwork, proof?: string) => {
    // Linking needs no question, as the customer has just been through the network's own page to
    // get the proof.
    if (!proof) {
      const answer = await ask({
        title: 'Подтвердите действие',
        text: `Вы действительно хотите отвязать ${getSocialDisplayName(social)}?`,
        buttons: ['Отменить', 'Отвязать'],
        destructive: 'Отвязать',
      });
      // Only the exact text of the button goes on; closing the dialog in another way leaves the
      // link alone.
      if (answer !== 'Отвязать') return;
    }
    try {
      // The same call serves both directions, and an undefined proof means unlinking.
      await withLoading(() => dispatch(toggleSocialAuth(social, proof)));
    } catch (error) {
      await showFailure(
        error,
        'Произошла неизвестная ошибка при привязке социальной сети. Убедитесь, что вы разрешили доступ и социальная сеть доступна',
      );
    }
  };

  // The profile holds its main contacts as bare values by type, while the chooser wants an id. So
  // the contact is searched by type and value: for 'email' the one whose text equals main.email.
  // Nothing is selected if none matches.
  const chooser = (contactType: ContactType) => ({
    contactType,
    selectedItemId: contacts.find(
      ({ type, contact }) => type === contactType && contact === main?.[contactType],
    )?.id,
    onContactSelected: choose,
  });

  return (
    <Page {...course}>
      <PageContent narrowed style={styles.page}>
        <ChooseContactModal
          {...chooser('email')}
          title="Email"
          placeholder="Выберите email"
          isOpened={emailPopup}
          newValue={newEmail}
        />
        <ChooseContactModal
          {...chooser('phone')}
          title="Номер телефона"
          placeholder="Выберите телефон"
          isOpened={phonePopup}
          newValue={newPhone}
        />
        {isIndividual && (
          <SocialButtons
            type="connect"
            title="Настроить вход через социальные сети:"
            linked={socials}
            onPress={toggleNetwork}
          />
        )}
      </PageContent>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: layout.PAGE_PADDING, paddingBottom: layout.PAGE_PADDING },
});
