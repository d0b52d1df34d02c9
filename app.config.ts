import type { ExpoConfig } from 'expo/config';
import { version } from './package.json';

const letters = (weight: number, file: string) => ({
  weight,
  path: `node_modules/@expo-google-fonts/inter/${file}.ttf`,
});

const config: ExpoConfig = {
  name: 'Корвилан',
  slug: 'korvilan-mobile',
  version,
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
  ],
  experiments: { reactCompiler: true },
  web: { bundler: 'metro', output: 'single' },
};

export default config;
