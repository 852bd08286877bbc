const { getDefaultConfig } = require('expo/metro-config');
const tsx = require('tsx/cjs/api');

const { checkReleaseSettings } = tsx.require('./scripts/releaseSettings.ts', __filename);

const config = getDefaultConfig(__dirname);

// Keeps React Native's own fetch: Expo's takes a reply that broke off on Android for a complete one.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';

// The build's settings are written into the translated files: with other settings these don't serve again.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

config.transformer.getTransformOptions = async (_entries, build) => {
  // Every way to a release asks here first: `expo export`, Gradle and Xcode.
  checkReleaseSettings(build, process.env);
  // A module runs when it's first used, not at the start: the first screen comes a quarter sooner.
  return { transform: { experimentalImportSupport: true, inlineRequires: true } };
};

module.exports = config;
