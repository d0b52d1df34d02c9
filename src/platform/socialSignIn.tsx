import {
  AppleAuthenticationCredentialState,
  AppleAuthenticationScope,
  getCredentialStateAsync,
  signInAsync,
} from 'expo-apple-authentication';
import { useWindowDimensions, View } from 'react-native';
import { device } from './device';
import { EmbeddedPage } from './EmbeddedPage';
import type { SocialPageProps } from './socialPageProps';

export const hasApple = device.os === 'ios';

/** Resolves with the proof of who the customer is, or with nothing when they changed their mind. */
export async function signInWithApple(): Promise<string | undefined> {
  const { FULL_NAME, EMAIL } = AppleAuthenticationScope;
  try {
    const { user, identityToken } = await signInAsync({ requestedScopes: [EMAIL, FULL_NAME] });
    const state = await getCredentialStateAsync(user);
    if (state === AppleAuthenticationCredentialState.AUTHORIZED && identityToken) {
      return identityToken;
    }
  } catch (error) {
    if ((error as { code?: string }).code === 'ERR_REQUEST_CANCELED') return undefined;
    throw error;
  }
  throw new Error('Apple ID is not authorised');
}

/** Whether a network's page can hand over to this address. */
export const canReturnTo = (_address: string) => true;

/** The page on which a network asks its customer for permission. */
export function SocialPage({ returnsTo, onReturn, ...page }: SocialPageProps) {
  const height = useWindowDimensions().height * 0.8;
  return (
    <View style={{ height }}>
      <EmbeddedPage
        {...page}
        mayOpen={(address) => {
          const isBack = address.startsWith(returnsTo);
          if (isBack) onReturn(address);
          return !isBack;
        }}
      />
    </View>
  );
}
