// The broker's day is India's; elsewhere the phone would be on another date for a part of each day.
process.env.TZ = 'Asia/Kolkata';

/** Packages that ship code which Node.js can't run as it is. */
const TRANSLATED =
  'react-native|@react-native|expo|@expo|@react-navigation|standard-navigation|@noble|lucide|immer|react-redux|@reduxjs|yoga-layout';

/** The app as a phone runs it: the real start file and the phone's files of src/platform, against a sandbox. */
function phone(platform) {
  const preset = require(`jest-expo/${platform}/jest-preset`);
  const babel = [
    'babel-jest',
    { presets: ['expo/internal/babel-preset'], caller: { name: 'metro', bundler: 'metro', platform } },
  ];
  const { watchPlugins: _, ...settings } = preset;
  return {
    ...settings,
    roots: ['<rootDir>/tests/phones', '<rootDir>/src'],
    testMatch: ['**/*.phone.ts?(x)'],
    testEnvironment: '<rootDir>/tests/phones/support/environment.js',
    resolver: 'react-native-worklets/jest/resolver',
    moduleFileExtensions: [...preset.moduleFileExtensions, 'mjs'],
    moduleNameMapper: {
      // Its built form comes without the worklets that Babel makes of the source.
      '^react-native-gesture-handler/ReanimatedSwipeable$':
        'react-native-gesture-handler/src/components/ReanimatedSwipeable',
      ...preset.moduleNameMapper,
    },
    transform: { ...preset.transform, '\\.[jt]sx?$': babel, '\\.mjs$': babel },
    transformIgnorePatterns: [
      `/node_modules/(?!${TRANSLATED})`,
      // Plain already, and by far the longest files.
      '/react-native/Libraries/Renderer/implementations/',
      ...preset.transformIgnorePatterns.slice(1),
    ],
    setupFiles: [...preset.setupFiles, 'react-native-gesture-handler/jestSetup'],
    setupFilesAfterEnv: [
      '<rootDir>/tests/phones/support/nativeModules.ts',
      '<rootDir>/tests/phones/support/hermes.ts',
      '<rootDir>/tests/phones/support/pace.ts',
    ],
  };
}

module.exports = {
  projects: [phone('android'), phone('ios')],
  // Each wait has a limit of its own; a walk through the whole menu has many of them.
  testTimeout: 600_000,
  // One for each platform. More would all begin by translating the same two thousand files.
  maxWorkers: 2,
  // A phone's timers, such as the next batch of analytics, outlive the tests.
  forceExit: true,
};
