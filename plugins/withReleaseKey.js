const { withAppBuildGradle } = require('expo/config-plugins');

/** This task is in every release, and in no other build. */
const CHECK = `
gradle.taskGraph.whenReady { tasks ->
    if (tasks.hasTask(':app:createBundleReleaseJsAndAssets') && !findProperty('android.injected.signing.store.file'))
        throw new GradleException('This release has no signing key: give the options -Pandroid.injected.signing.*')
}
`;

/**
 * The template signs releases with a key that everybody has: the store refuses it, and anybody could sign an "update".
 * Only a release for the sandbox may use it.
 */
module.exports = (config) =>
  withAppBuildGradle(config, (mod) => {
    const { modResults: source } = mod;
    source.contents = source.contents.replace(CHECK, '');
    if (process.env.EXPO_PUBLIC_SANDBOX !== 'true') source.contents += CHECK;
    return mod;
  });
