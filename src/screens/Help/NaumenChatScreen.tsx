/*
 * Opens the chat if the platform has one and a showcase is configured, and otherwise explains what
 * else can be done. The chat waits for a client id, taken from the profile or, failing that, from
 * the device. The other page shows the help menu without its chat row, so that the menu doesn't
 * lead back here.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { useLoaded } from '#/components/page/useLoaded';
import { colors, fonts, layout } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import { ConsultantChat, hasConsultantChat } from '#/platform/ConsultantChat';
import { deviceId } from '#/platform/device';
import { useAppSelector } from '#/store/store';
import { HelpMenu } from './HelpMenu';

/** The conversation with the consultants of the contact centre. */
export const NaumenChatScreen = () =>
  hasConsultantChat && AppConfig.chat_showcase_id ? <Chat /> : <OtherWays />;

function Chat() {
  const { clientType, isEntity } = useAppSelector((state) => state.main);
  // An object contributes its first account at most: one without accounts gives an empty array,
  // which flatMap drops. Objects with 2, 0 and 1 accounts make two entries.
  const objects = useAppSelector((state) => state.account.objects);
  const known = useAppSelector((state) => state.profile.client.client_id);
  // Customers whom the contact centre doesn't know yet are told apart by their phones.
  const [phone, setPhone] = useState('');
  // An empty profile id falls through to the device's, which is itself empty until the promise
  // resolves; the chat is held back until then.
  const clientId = known || phone;
  const page = useLoaded(!!clientId, () => deviceId().then(setPhone));

  return (
    <Page {...page} scrolls={false}>
      {!!clientId && (
        <ConsultantChat
          showcaseId={AppConfig.chat_showcase_id}
          clientId={clientId}
          accounts={
            isEntity
              ? []
              : objects.flatMap(({ accounts: [account], branch }) =>
                  account ? { number: account.number, branch: branch?.code } : [],
                )
          }
          clientType={clientType}
        />
      )}
    </Page>
  );
}

function OtherWays() {
  const isEntity = useAppSelector((state) => state.main.isEntity);
  // Without objects HelpMenu has no appeal row, hence the text that asks to add an account first.
  const hasObjects = useAppSelector((state) => state.account.objects.length > 0);
  const account = isEntity ? 'договор компании' : 'лицевой счет';
  return (
    <Page>
      <PageContent column>
        <Text style={styles.text}>
          {hasObjects
            ? 'Чат сейчас недоступен. Посмотрите ответы на частые вопросы или напишите нам обращение.'
            : `Чат сейчас недоступен. Посмотрите ответы на частые вопросы. Чтобы написать нам обращение, сначала добавьте ${account}.`}
        </Text>
        <HelpMenu />
      </PageContent>
    </Page>
  );
}

const styles = StyleSheet.create({
  text: { ...fonts.FONT_R17, padding: layout.PAGE_PADDING, color: colors.GRAYISH_BLUE },
});
