/*
 * Gathers the facts about the phone from Expo's modules once, when the module loads. What the
 * system doesn't know becomes an empty string.
 */
import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { Platform } from 'react-native';
import type { DeviceFacts } from './deviceFacts';

const isIos = Platform.OS === 'ios';

export const device: DeviceFacts = {
  os: isIos ? 'ios' : 'android',
  isWeb: false,
  version: Application.nativeApplicationVersion ?? '',
  build: Application.nativeBuildVersion ?? '',
  systemVersion: Device.osVersion ?? '',
  name: Device.modelName ?? '',
  isTablet: Device.deviceType === Device.DeviceType.TABLET,
};

/**
 * iOS looks its identifier up asynchronously and may have none, which gives an empty string;
 * Android answers at once.
 */
export const deviceId = async (): Promise<string> =>
  isIos ? ((await Application.getIosIdForVendorAsync()) ?? '') : Application.getAndroidId();

export const useIsTablet = (): boolean => device.isTablet;
