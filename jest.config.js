const preset = require('jest-expo/web/jest-preset');

const moduleNameMapper = {
  '^#/(.*)$': '<rootDir>/src/$1',
  '^(lucide-react-native/icons/.*|react-native-svg)$': '<rootDir>/scripts/noDrawing.cjs',
};

const browser = {
  displayName: 'browser',
  preset: 'jest-expo/web',
  setupFiles: [...preset.setupFiles, 'fake-indexeddb/auto'],
  testMatch: ['<rootDir>/src/**/*.test.ts?(x)', '<rootDir>/server/**/*.test.ts'],
  testPathIgnorePatterns: ['/node_modules/', '\\.phone\\.test\\.'],
  // Hono comes as ES modules only.
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!', '(?!hono|'),
  ),
  moduleNameMapper,
};

/** What only phones do: `*.phone.test.ts` runs as on an Android phone and as on an iPhone. */
const phone = (system) => ({
  displayName: system,
  preset: `jest-expo/${system}`,
  testMatch: ['<rootDir>/src/**/*.phone.test.ts?(x)'],
  moduleNameMapper,
});

module.exports = {
  // The first test of a file may wait for modules to load, on a busy machine for long.
  testTimeout: 30_000,
  projects: [browser, phone('android'), phone('ios')],
};
