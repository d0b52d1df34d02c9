/*
 * Offers social networks as round buttons and obtains a proof of identity from the one pressed.
 * Apple answers through a direct call; the others open their page in a dialog, and the address
 * they return to carries the proof to `receive`. Either way the proof ends in the caller's
 * `onPress`, while failures end in `tellFailure`. Which buttons appear depends on flags from the
 * server and on what the platform and the settings allow.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CloseButton } from '#/components/buttons/CloseButton';
import { Message } from '#/components/messages/Message';
import { Loading } from '#/components/page/Loading';
import { InfoModalCenter } from '#/components/sheets/InfoModalCenter';
import { colors, fonts } from '#/components/style/theme';
import { EventsService } from '#/core/analytics';
import { AppConfig } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import { Response } from '#/core/api/Response';
import type { SocialIcons, SocialNetwork } from '#/core/api/records';
import { ask } from '#/platform/dialog';
import { canReturnTo, hasApple, SocialPage, signInWithApple } from '#/platform/socialSignIn';
import { IconButton } from './IconButton';

/**
 * `key` is the name used in the settings and towards the caller, `flag` the field of
 * `SocialIcons`. The two differ in each entry, so one can't stand in for the other. The order here
 * is the order on the screen.
 */
const networks = [
  {
    key: 'vkontakte',
    flag: 'vk',
    name: 'Вконтакте',
    icon: 'social-vk',
    color: colors.SOCIAL_VK_COLOR,
    source: 'LgVK',
    request: 'scope=friends,photos,email&response_type=token',
  },
  {
    key: 'odnoklassniki',
    flag: 'odnolkassniki',
    name: 'Одноклассники',
    icon: 'social-ok',
    color: colors.SOCIAL_OK_COLOR,
    source: 'LgOK',
    request: 'scope=LONG_ACCESS_TOKEN&response_type=code',
  },
  {
    key: 'apple',
    flag: 'appleid',
    name: 'Apple ID',
    icon: 'social-apple',
    color: colors.BLACK,
    source: 'LgApple',
    request: '',
  },
] as const;

type Network = (typeof networks)[number];
/**
 * Leaving Apple out keeps it from ever being `opened`, and lets `pageOf` look up the settings by
 * key.
 */
type PagedNetwork = Exclude<Network, { key: 'apple' }>;

/**
 * Gives undefined for a key that isn't in the table.
 */
export const getSocialDisplayName = (social: SocialNetwork) =>
  networks.find(({ key }) => key === social)?.name;

const site = AppConfig.base_protocol + AppConfig.base_host + AppConfig.social_redirect_url;

/** What this platform and the settings allow. */
const isPossible = ({ key }: Network) =>
  key === 'apple' ? hasApple : !!AppConfig.social_networks[key].page && canReturnTo(site);

function pageOf({ key, request }: PagedNetwork, returnsTo: string) {
  const { page, client_id } = AppConfig.social_networks[key];
  return `${page}?client_id=${client_id}&${request}&redirect_uri=${returnsTo}`;
}

const FAILURE =
  'Не удалось получить данные пользователя социальной сети. Убедитесь, что вы разрешили доступ и социальная сеть доступна';

/**
 * The event is sent before the dialog is shown, so it doesn't wait for the customer's answer.
 */
async function tellFailure() {
  EventsService.sendEndedEvent('auth', {
    result: false,
    error_code: 'access',
    error_message: FAILURE,
  });
  await ask({ title: 'Ошибка', text: FAILURE, buttons: ['Ок'] });
}

interface Props {
  title: string;
  /** Signing in, or linking the networks to the customer who is signed in. */
  type: 'auth' | 'connect';
  /** Those that are linked already: a press on them needs no proof. */
  linked?: Partial<Record<SocialNetwork, boolean>>;
  /** Called with the proof of who the customer is in the network. */
  onPress: (social: SocialNetwork, proof?: string) => void;
}

/** The social networks that the company offers for signing in. */
export function SocialButtons({ title, type, linked, onPress }: Props) {
  // Undefined until the reply comes and null when it has no content; in both cases no button is
  // offered.
  const [flags, setFlags] = useState<Partial<SocialIcons> | null>();
  const [opened, setOpened] = useState<PagedNetwork>();
  // Ends in `auth` or `connect`. The same text goes into the address of the network's page and to
  // `SocialPage`, so that both speak of one return address.
  const returnsTo = site + type;

  useEffect(() => {
    KvApi.showSocialAuthIcons().then(
      (reply) => setFlags(Response.fromResponse<SocialIcons | null>(reply).content),
      // Nobody misses what has not been offered.
      () => {},
    );
  }, []);

  const press = async (network: Network) => {
    // Ends before the start event, so a press on a linked network isn't counted as an attempt to
    // sign in.
    if (linked?.[network.key]) return onPress(network.key);
    EventsService.setStartEvent('auth', { actionId: network.source });
    // For networks with a page the press ends here; `receive` or `leave` carries on from the
    // dialog.
    if (network.key !== 'apple') return setOpened(network);
    try {
      const proof = await signInWithApple();
      // An empty proof ends the attempt silently; the failure is told only when something throws.
      if (proof) onPress(network.key, proof);
    } catch {
      await tellFailure();
    }
  };

  const leave = () => setOpened(undefined);

  const receive = (address: string) => {
    // Without an open network there is nobody to assign the answer to.
    if (!opened) return;
    // Closes the dialog for the next render only: `opened` in this call still holds the network,
    // and the lines below rely on it.
    setOpened(undefined);
    const { search, hash } = new URL(address);
    // Networks answer in the query or in the fragment, so both are joined and read as one.
    // `?code=demo` becomes `code=demo&`, and `#access_token=demo` becomes `&access_token=demo`;
    // the stray `&` does no harm to the parsing.
    const answer = new URLSearchParams(`${search.slice(1)}&${hash.slice(1)}`);
    const proof = answer.get('code') ?? answer.get('access_token');
    if (proof) return onPress(opened.key, proof);
    // A refusal on the page of this network is a change of mind.
    if (opened.key === 'vkontakte' && answer.get('error') === 'access_denied') return;
    // Once the dialog has gone: an alert over it would go with it.
    setTimeout(tellFailure, 250);
  };

  // The flags are texts, hence the comparison with `'true'`: a plain truth test would let
  // `'false'` pass as well.
  const offered = networks.filter(
    (network) => flags?.[network.flag] === 'true' && isPossible(network),
  );
  // Must stay below the hooks, which have to run in every render. It hides the title too, so no
  // heading is left without buttons.
  if (offered.length === 0) return null;

  return (
    <View style={styles.block}>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.row}>
        {offered.map((network) => (
          <IconButton
            key={network.key}
            name={network.icon}
            size={24}
            color={colors.WHITE}
            label={network.name}
            onPress={() => press(network)}
            style={[
              styles.button,
              { backgroundColor: linked && !linked[network.key] ? colors.DIM_GRAY : network.color },
            ]}
          />
        ))}
      </View>
      <InfoModalCenter
        visible={!!opened}
        onClose={leave}
        label={opened?.name}
        scrolls={false}
        style={styles.dialog}
      >
        <CloseButton size={20} color={colors.SLATE_GRAY} onPress={leave} style={styles.cross} />
        {opened && (
          <SocialPage
            url={pageOf(opened, returnsTo)}
            label={opened.name}
            loading={<Loading />}
            failure={(retry) => <Message text="Не удалось открыть страницу" onRetry={retry} />}
            returnsTo={returnsTo}
            onReturn={receive}
            onLeave={leave}
          />
        )}
      </InfoModalCenter>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 12, paddingTop: 20 },
  title: { ...fonts.FONT_B15R, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  row: { flexDirection: 'row', gap: 20 },
  button: { width: 50, height: 50, borderRadius: 25 },
  dialog: { maxHeight: '90%' },
  cross: { alignSelf: 'flex-end' },
});
