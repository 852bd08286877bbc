const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/** The sandbox speaks plain HTTP, which Android refuses to a release. No other release gets this leave. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const { $: application } = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    if (process.env.EXPO_PUBLIC_SANDBOX === 'true') application['android:usesCleartextTraffic'] = 'true';
    else delete application['android:usesCleartextTraffic'];
    return mod;
  });
