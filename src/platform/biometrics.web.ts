/*
 * In browsers no biometric kind is reported, and every check fails.
 */
import type { BiometricKind, BiometricPrompt } from './biometrics';

export const biometricKind = async (): Promise<BiometricKind | null> => null;

export const checkBiometrics = async (_prompt: BiometricPrompt): Promise<boolean> => false;
