const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/** Before Android 11, another app could otherwise join the app's task and lay a false login over it. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults).$['android:taskAffinity'] = '';
    return mod;
  });
