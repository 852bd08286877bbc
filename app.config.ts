import type { ExpoConfig } from 'expo/config';

const BLUE = '#075FD6';
const SIGN = './assets/sign.png';

/** Name, look and permissions of the installed app; its version is the package's. */
const config: ExpoConfig = {
  name: 'Drelm Quoxlen',
  slug: 'drelm-quoxlen',
  scheme: 'drelmquoxlen',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './assets/icon.png',
  platforms: ['android', 'ios', 'web'],
  ios: {
    bundleIdentifier: 'com.drelm.quoxlen',
    supportsTablet: false,
    // A web page may ask for a photo or a video, as the account opening does. Without these texts iOS ends the app.
    infoPlist: {
      NSCameraUsageDescription: 'Take photos of the documents that a page asks you for.',
      NSMicrophoneUsageDescription: 'Record sound with the videos that a page asks you for.',
    },
  },
  android: {
    package: 'com.drelm.quoxlen',
    // Names the app to the push service; without it no token comes.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE || undefined,
    adaptiveIcon: { foregroundImage: SIGN, backgroundColor: BLUE },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/icon.png' },
  plugins: [
    './plugins/withPermissionsInUse',
    './plugins/withSandboxHttp',
    './plugins/withSendOnce',
    // From version 27 on, iOS refuses to start an app without scenes.
    ['expo-build-properties', { ios: { enableSceneSupport: true } }],
    'expo-secure-store',
    ['expo-splash-screen', { image: SIGN, imageWidth: 240, backgroundColor: BLUE }],
    ['expo-local-authentication', { faceIDPermission: 'Log in with Face ID instead of your password.' }],
    ['expo-navigation-bar', { enforceContrast: false }],
    // Android draws only the outline of this icon, in white.
    ['expo-notifications', { icon: './assets/notification.png', color: BLUE, defaultChannel: 'default' }],
  ],
};

export default config;
