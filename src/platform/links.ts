import { Linking } from 'react-native';

/** Resolves with false when no application can open the link. */
export const openLink = (url: string): Promise<boolean> =>
  Linking.openURL(url).then(
    () => true,
    () => false,
  );

/** The link that started the application. */
export const startLink = async (): Promise<string | null> =>
  (await Linking.getInitialURL()) ?? null;
