const { cpSync } = require('node:fs');
const { join } = require('node:path');
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const PACKAGE = 'com.drelm.quoxlen.push';
const RECEIVER = `${PACKAGE}.PicturedMessages`;

/** Android's push messages get their pictures. The library's own receiver has a lower priority, to let an app replace it. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    application.receiver = [
      ...(application.receiver ?? []).filter(({ $ }) => $['android:name'] !== RECEIVER),
      {
        $: { 'android:name': RECEIVER, 'android:exported': 'false' },
        'intent-filter': [
          { action: [{ $: { 'android:name': 'expo.modules.notifications.NOTIFICATION_EVENT' } }] },
        ],
      },
    ];
    const folder = join(mod.modRequest.platformProjectRoot, 'app/src/main/java', ...PACKAGE.split('.'));
    cpSync(join(__dirname, 'PicturedMessages.kt'), join(folder, 'PicturedMessages.kt'));
    return mod;
  });
