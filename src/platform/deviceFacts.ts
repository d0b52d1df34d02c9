export interface DeviceFacts {
  /** What the server is told; a browser counts as android. */
  os: 'android' | 'ios';
  isWeb: boolean;
  /** Version name and build number of the app. */
  version: string;
  build: string;
  systemVersion: string;
  name: string;
  isTablet: boolean;
}
