const preset = require('jest-expo/web/jest-preset');

module.exports = {
  preset: 'jest-expo/web',
  setupFiles: [...preset.setupFiles, 'fake-indexeddb/auto'],
  testMatch: ['<rootDir>/src/**/*.test.ts?(x)', '<rootDir>/server/**/*.test.ts'],
  // The first test of a file may wait for modules to load, on a busy machine for long.
  testTimeout: 30_000,
  // Hono comes as ES modules only.
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!', '(?!hono|'),
  ),
  moduleNameMapper: {
    '^#/(.*)$': '<rootDir>/src/$1',
    // Drawings: they come as ES modules only, and no unit test looks at them.
    '^(lucide-react-native/icons/.*|react-native-svg)$': 'react-native',
  },
};
