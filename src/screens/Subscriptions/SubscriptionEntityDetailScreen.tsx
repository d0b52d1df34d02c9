/*
 * Shows an organisation's details, where its notices are sent and how far electronic document
 * exchange is connected. The organisation is found in the store by the route's id, and both
 * sections receive that same object. The phone for notices is the one setting changed here; the
 * e-mail addresses are displayed only. The documents section leads either to feedback or to an
 * information page, depending on whether any account is connected.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ChooseContactModal } from '#/components/form/ChooseContactModal';
import { Page } from '#/components/page/Page';
import { InfoBlock } from '#/components/rows/InfoBlock';
import { colors, fonts, layout } from '#/components/style/theme';
import { sameId } from '#/core/api/endpoint';
import type { EntitySubscription } from '#/core/api/records';
import { useParams } from '#/core/NavigationService';
import { openPage } from '#/core/openPage';
import { regionalUrl } from '#/core/regions';
import { writeFeedback } from '#/screens/Tickets/writeFeedback';
import { changeEntitySubscription } from '#/store/slices/accountSubscriptions';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { changeSetting } from './changeSetting';
import { useSubscriptions } from './useSubscriptions';

/** Where the notices of an organisation go, and how its documents are exchanged. */
export function SubscriptionEntityDetailScreen() {
  const { id } = useParams('SubscriptionEntityDetail');
  const page = useSubscriptions();
  // Read from the store on each render, so a changed notice phone shows up without a copy here. If
  // the organisation is gone, the page shows its empty message instead of the sections.
  const organization = useAppSelector(({ accountSubscriptions: { organizations } }) =>
    organizations.find(({ organization_id }) => sameId(organization_id, id)),
  );
  return (
    <Page {...page} empty={!organization && 'Этой организации больше нет в личном кабинете'}>
      {organization && (
        <>
          <Notices organization={organization} />
          <Documents organization={organization} />
        </>
      )}
    </Page>
  );
}

interface Props {
  organization: EntitySubscription;
}

function Notices({ organization }: Props) {
  const { organization_info, subscriptions_type, selected_contact } = organization;
  // The e-mail may be a single string, a list or missing. Wrapping and flattening evens these out:
  // one string gives one line, a list of two gives two lines, and a missing value gives no lines.
  // The length test picks the label for the same value, so an empty list gets the "not specified"
  // text.
  const { inn, kpp, email } = organization_info;
  const dispatch = useAppDispatch();
  // The profile holds the main phone as text, without the id the chooser needs, so it has to be
  // looked up among the contacts.
  const mainPhone = useAppSelector((state) => state.profile.client.contacts?.phone);
  const contacts = useAppSelector((state) => state.profileContacts.contacts);
  // Used as the preselected phone only when the organisation has no selected contact of its own.
  // If the main phone isn't among the contacts, this is undefined and nothing is preselected.
  const main = contacts.find(({ type, contact }) => type === 'phone' && contact === mainPhone);
  // Both subscription types that include letters show the e-mail block, while the phone chooser
  // appears for 'sms_email' alone. With 'email' there are thus addresses and no phone, and with
  // any other type neither is shown.
  const isByLetter = subscriptions_type === 'email' || subscriptions_type === 'sms_email';

  return (
    <>
      <InfoBlock
        title="Реквизиты организации"
        rows={[
          ['ИНН', inn],
          ['КПП', kpp],
        ]}
      />
      {isByLetter && (
        <InfoBlock
          rows={[
            [
              email?.length
                ? 'E-mail, указанные в договорах ресурсоснабжения'
                : 'У организации не указаны email в договоре ресурсоснабжения на которые можно отправлять уведомления',
              [email ?? []].flat().join('\n'),
            ],
          ]}
        />
      )}
      {subscriptions_type === 'sms_email' && (
        <ChooseContactModal
          title="Телефон, для уведомлений"
          contactType="phone"
          placeholder="Выберите телефон"
          selectedItemId={(selected_contact ?? main)?.id}
          onContactSelected={({ id }) =>
            changeSetting(() => dispatch(changeEntitySubscription(organization, id)))
          }
          containerStyle={styles.phone}
        />
      )}
    </>
  );
}

/** The electronic exchange of documents. */
function Documents({ organization: { edoc_accounts_count, accounts_count } }: Props) {
  const branch = useAppSelector((state) => state.profile.client.branch_code);
  const edocLink = useAppSelector((state) => state.account.edocLink);
  // A link from the account state takes precedence over the regional page for the customer's
  // branch. If both come out falsy, the button is left out, so openPage isn't called without an
  // address.
  const infoPage = edocLink || regionalUrl(branch, '/business/service/doc/');
  // One connected account is enough: 2 of 5 reads as connected and shows the feedback button, with
  // the exact share given in the status row. Only zero leads to the page about switching over.
  const isConnected = edoc_accounts_count > 0;

  return (
    <>
      <InfoBlock
        title="Электронный документооборот"
        rows={[
          [
            'Статус',
            isConnected
              ? `Подключено: ${edoc_accounts_count} из ${accounts_count}`
              : 'Не подключен',
          ],
        ]}
      />
      <View style={styles.help}>
        {isConnected ? (
          <>
            <Text style={styles.text}>
              Настройка параметров электронного документооборота (ЭДО) в личном кабинете временно
              недоступна.
            </Text>
            <Text style={styles.text}>
              По вопросам электронного документооборота АО «Корвилан»,{' '}
              <Text style={styles.strong}>Вы можете написать обращение личном кабинете</Text>
            </Text>
            <Button title="Обратная связь" onPress={writeFeedback} style={styles.button} />
          </>
        ) : (
          !!infoPage && (
            <Button
              inverted
              title="Узнайте, как перейти на электронный документооборот?"
              titleStyle={styles.link}
              onPress={() => openPage(infoPage)}
            />
          )
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  phone: { marginTop: 0, paddingHorizontal: layout.PAGE_PADDING, paddingBottom: 8 },
  help: { gap: layout.PAGE_PADDING, padding: layout.PAGE_PADDING, paddingTop: 0 },
  button: { maxWidth: 440 },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK },
  strong: { fontWeight: '700' },
  link: { ...fonts.FONT_B15S, textDecorationLine: 'underline' },
});
