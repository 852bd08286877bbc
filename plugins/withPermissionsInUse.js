const { AndroidConfig, withAndroidManifest, withInfoPlist, withPlugins } = require('expo/config-plugins');

/** What the project's template and the libraries ask for, and the app never uses. */
const UNUSED = [
  'android.permission.SYSTEM_ALERT_WINDOW',
  'android.permission.READ_EXTERNAL_STORAGE',
  'android.permission.DOWNLOAD_WITHOUT_NOTIFICATION',
  'android.permission.CHANGE_NETWORK_STATE',
];
const WRITE_STORAGE = 'android.permission.WRITE_EXTERNAL_STORAGE';

/** Reports go into the download folder, which needs leave up to Android 10 and none after it. */
function withDownloadFolder(config) {
  return withAndroidManifest(config, (mod) => {
    const { manifest } = AndroidConfig.Manifest.ensureToolsAvailable(mod.modResults);
    manifest['uses-permission'] = [
      ...(manifest['uses-permission'] ?? []).filter(({ $ }) => $['android:name'] !== WRITE_STORAGE),
      {
        $: {
          'android:name': WRITE_STORAGE,
          'android:maxSdkVersion': '29',
          'tools:replace': 'android:maxSdkVersion',
        },
      },
    ];
    AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults).$[
      'android:requestLegacyExternalStorage'
    ] = 'true';
    return mod;
  });
}

/** The task manager, which only Android's push messages need, asks iOS for fetching in the background. */
function withoutBackgroundFetch(config) {
  return withInfoPlist(config, (mod) => {
    const { UIBackgroundModes = [], ...others } = mod.modResults;
    const modes = UIBackgroundModes.filter((mode) => mode !== 'fetch');
    mod.modResults = modes.length > 0 ? { ...others, UIBackgroundModes: modes } : others;
    return mod;
  });
}

/** The manifests ask only for what the app uses. */
module.exports = (config) =>
  withPlugins(config, [
    [AndroidConfig.Permissions.withBlockedPermissions, UNUSED],
    withDownloadFolder,
    withoutBackgroundFetch,
  ]);
