import {
  AuthenticationType,
  authenticateAsync,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';

export type BiometricKind = 'face' | 'fingerprint';

export interface BiometricPrompt {
  title: string;
  hint: string;
  cancel: string;
}

/** Nothing when the device has no sensor or its owner has not set it up. */
export async function biometricKind(): Promise<BiometricKind | null> {
  if (!(await isEnrolledAsync())) return null;
  const types = await supportedAuthenticationTypesAsync();
  if (types.includes(AuthenticationType.FINGERPRINT)) return 'fingerprint';
  return types.includes(AuthenticationType.FACIAL_RECOGNITION) ? 'face' : null;
}

export async function checkBiometrics({ title, hint, cancel }: BiometricPrompt): Promise<boolean> {
  const { success } = await authenticateAsync({
    promptMessage: title,
    promptDescription: hint,
    cancelLabel: cancel,
    disableDeviceFallback: true,
    // iOS offers the phone's passcode after a failure unless this text is empty.
    fallbackLabel: '',
  });
  return success;
}
