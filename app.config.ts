import type { ExpoConfig } from 'expo/config';
import { withAppDelegate, withMainActivity } from 'expo/config-plugins';
import { version } from './package.json';
import { displayName, name } from './src/appDescriptor.json';

const ORANGE = '#F15922';

const {
  ANDROID_PACKAGE = 'app.korvilan.mobile',
  IOS_BUNDLE_ID = 'app.korvilan.mobile',
  BUILD_NUMBER = '1',
  GOOGLE_SERVICES_FILE,
  UPDATES_URL,
  EXPO_PUBLIC_API_HOST: apiHost = '',
  EXPO_PUBLIC_GOOGLE_MAPS_KEY: mapsKey = '',
} = process.env;

/** Links of the company's site open the app; a development server's address has none. */
const linkHost = apiHost.includes(':') ? '' : apiHost;

const letters = (weight: number, file: string) => ({
  weight,
  path: `node_modules/@expo-google-fonts/inter/${file}.ttf`,
});

const config: ExpoConfig = {
  name: displayName,
  slug: 'korvilan-mobile',
  scheme: 'korvilan',
  version,
  icon: './assets/icon.png',
  // Phones are locked to portrait; tablets turn.
  orientation: 'default',
  runtimeVersion: { policy: 'appVersion' },
  updates: { enabled: Boolean(UPDATES_URL), url: UPDATES_URL },
  ios: {
    bundleIdentifier: IOS_BUNDLE_ID,
    buildNumber: BUILD_NUMBER,
    supportsTablet: true,
    usesAppleSignIn: true,
    userInterfaceStyle: 'light',
    ...(linkHost && { associatedDomains: [`applinks:${linkHost}`] }),
    infoPlist: {
      CFBundleDevelopmentRegion: 'ru',
      UISupportedInterfaceOrientations: ['UIInterfaceOrientationPortrait'],
      NSCameraUsageDescription:
        'Камера нужна, чтобы посветить фонариком на счетчик, сфотографировать документ для обращения или снимок для профиля.',
      NSPhotoLibraryUsageDescription:
        'Доступ к фото нужен, чтобы приложить снимок к обращению или выбрать фото профиля.',
    },
  },
  android: {
    package: ANDROID_PACKAGE,
    versionCode: Number(BUILD_NUMBER),
    adaptiveIcon: { foregroundImage: './assets/mark.png', backgroundColor: ORANGE },
    // Backups would carry a customer's data to other devices.
    allowBackup: false,
    ...(GOOGLE_SERVICES_FILE && { googleServicesFile: GOOGLE_SERVICES_FILE }),
    ...(linkHost && {
      intentFilters: [
        {
          action: 'VIEW',
          autoVerify: true,
          category: ['BROWSABLE', 'DEFAULT'],
          data: ['/reset/', '/registration/simple/'].map((pathPrefix) => ({
            scheme: 'https',
            host: linkHost,
            pathPrefix,
          })),
        },
      ],
    }),
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    [
      'expo-font',
      {
        android: {
          fonts: [
            {
              fontFamily: 'Inter',
              fontDefinitions: [
                letters(400, '400Regular/Inter_400Regular'),
                letters(600, '600SemiBold/Inter_600SemiBold'),
                letters(700, '700Bold/Inter_700Bold'),
              ],
            },
          ],
        },
      },
    ],
    [
      'expo-splash-screen',
      { image: './assets/mark.png', imageWidth: 200, backgroundColor: ORANGE },
    ],
    [
      'expo-notifications',
      {
        icon: './assets/notification.png',
        color: ORANGE,
        defaultChannel: 'default-channel-id',
      },
    ],
    // Only for the torch: no microphone, no codes to scan.
    [
      'expo-camera',
      { microphonePermission: false, recordAudioAndroid: false, barcodeScannerEnabled: false },
    ],
    [
      'react-native-maps',
      // Android's map stays empty with a wrong key, without any it would end the app.
      { androidGoogleMapsApiKey: mapsKey || 'none', iosGoogleMapsApiKey: mapsKey },
    ],
    ['expo-image-picker', { microphonePermission: false }],
    [
      'expo-local-authentication',
      { faceIDPermission: 'Face ID заменяет ввод пин-кода при входе в приложение.' },
    ],
    ['expo-secure-store', { configureAndroidBackup: false, faceIDPermission: false }],
  ],
  experiments: {
    reactCompiler: true,
    // What pages loaded later have in common stays out of the first script.
    chunking: { mode: 'granular' },
  },
};

/** The generated projects start a component called "main"; ours has its registered name. */
function replaceIn<Project extends { modResults: { contents: string } }>(
  project: Project,
  generated: string,
  wanted: string,
) {
  const { contents } = project.modResults;
  if (!contents.includes(generated)) throw new Error(`The native project holds no ${generated}`);
  project.modResults.contents = contents.replace(generated, wanted);
  return project;
}

const withIosName = withAppDelegate(config, (project) => {
  const window = 'var window: UIWindow?';
  const named = `${window}\n  var reactNativeFactoryModuleName: String { "${name}" }`;
  return replaceIn(project, window, named);
});

export default withMainActivity(withIosName, (project) =>
  replaceIn(project, '"main"', `"${name}"`),
);
