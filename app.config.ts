import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Drelm Quoxlen',
  slug: 'drelm-quoxlen',
  scheme: 'drelmquoxlen',
  version: '1.0.38',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'ios', 'web'],
  ios: { bundleIdentifier: 'com.drelm.quoxlen', supportsTablet: false },
  android: { package: 'com.drelm.quoxlen' },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    'expo-asset',
    'expo-font',
    'expo-secure-store',
    'expo-sharing',
    'expo-splash-screen',
    'expo-status-bar',
    ['expo-local-authentication', { faceIDPermission: 'Log in with Face ID instead of your password.' }],
    ['expo-navigation-bar', { enforceContrast: false }],
  ],
};

export default config;
