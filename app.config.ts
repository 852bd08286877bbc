import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Drelm Quoxlen',
  slug: 'drelm-quoxlen',
  version: '1.0.38',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  ios: { bundleIdentifier: 'com.drelm.quoxlen', supportsTablet: false },
  android: { package: 'com.drelm.quoxlen' },
  web: { bundler: 'metro', output: 'single' },
  platforms: ['android', 'ios', 'web'],
};

export default config;
