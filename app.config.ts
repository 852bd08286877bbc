import type { ExpoConfig } from 'expo/config';

const BLUE = '#075FD6';
const SIGN = './assets/sign.png';

/** Name, look and permissions of the installed app; its version is the package's. */
const config: ExpoConfig = {
  name: 'Drelm Quoxlen',
  slug: 'drelm-quoxlen',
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
      // The store also wants the one for photos, which the libraries could ask for.
      NSPhotoLibraryUsageDescription: 'Choose photos of the documents that a page asks you for.',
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
    './plugins/withOwnTask',
    './plugins/withPermissionsInUse',
    './plugins/withPushPictures',
    './plugins/withReleaseKey',
    './plugins/withSandboxHttp',
    './plugins/withSendOnce',
    [
      'expo-build-properties',
      {
        // Three libraries of the price feed's sockets bring this file, and Android builds no app with two of a name.
        android: { packagingOptions: { exclude: ['META-INF/versions/9/OSGI-INF/MANIFEST.MF'] } },
        // From version 27 on, iOS refuses to start an app without scenes.
        ios: { enableSceneSupport: true },
      },
    ],
    'expo-secure-store',
    ['expo-splash-screen', { image: SIGN, imageWidth: 240, backgroundColor: BLUE }],
    ['expo-local-authentication', { faceIDPermission: 'Log in with Face ID instead of your password.' }],
    ['expo-navigation-bar', { enforceContrast: false }],
    // Android draws only the outline of this icon, in white.
    ['expo-notifications', { icon: './assets/notification.png', color: BLUE, defaultChannel: 'default' }],
  ],
};

export default config;
