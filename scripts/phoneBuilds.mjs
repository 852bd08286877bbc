import { cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { mustRun, run } from './steps.mjs';

const expo = resolve('node_modules/.bin/expo');

/** Bundles the app as a phone gets it, to see that nothing in it needs a browser or Node.js, and whose fetch it has. */
export async function buildForPhone(platform) {
  return inScratchFolder(async (folder) => {
    const { ok, output } = await run(expo, ['export', '--platform', platform, '--output-dir', folder], {
      env: { EXPO_PUBLIC_SANDBOX: 'true' },
    });
    if (!ok) return { ok, output };
    const scripts = join(folder, '_expo/static/js', platform);
    const hasExpoFetch = readdirSync(scripts).some((file) =>
      readFileSync(join(scripts, file)).includes('ExpoFetchModule'),
    );
    return {
      ok: !hasExpoFetch,
      output: "The bundle has Expo's fetch, which takes a broken reply for a whole one",
    };
  });
}

/** What the templates and the libraries don't bring by themselves. Without it the app would crash or lose calls. */
const NEEDED = {
  android: {
    'app/build.gradle': ['android.injected.signing.store.file'],
    'app/src/main/AndroidManifest.xml': [
      'android:taskAffinity=""',
      '"com.drelm.quoxlen.push.PicturedMessages"',
    ],
    'app/src/main/java/com/drelm/quoxlen/push/PicturedMessages.kt': ['class PicturedMessages'],
    'app/src/main/java/com/drelm/quoxlen/MainApplication.kt': ['SendOnce()', 'ConnectionPool(5, 4,'],
    'gradle.properties': ['android.packagingOptions.excludes=META-INF/versions/9/OSGI-INF/MANIFEST.MF'],
  },
  ios: {
    'DrelmQuoxlen/AppDelegate.swift': ['ExpoReactNativeFactoryProvider'],
    'DrelmQuoxlen/Info.plist': [
      'EXExpoAppSceneDelegate',
      'NSCameraUsageDescription',
      'NSMicrophoneUsageDescription',
      'NSPhotoLibraryUsageDescription',
    ],
  },
};

/** Phone projects aren't kept. This one is made from a copy, since making it also edits the package file. */
export async function generateProject(platform) {
  return inScratchFolder(async (folder) => {
    const { output } = await run('git', ['ls-files']);
    for (const file of output.trim().split('\n').filter(existsSync)) cpSync(file, join(folder, file));
    symlinkSync(resolve('node_modules'), join(folder, 'node_modules'));
    await mustRun(expo, ['prebuild', '--platform', platform, '--no-install'], { cwd: folder });
    const lacking = Object.entries(NEEDED[platform]).flatMap(([file, texts]) => {
      const source = readFileSync(join(folder, platform, file), 'utf8');
      return texts.filter((text) => !source.includes(text)).map((text) => `${file} lacks ${text}`);
    });
    return { ok: lacking.length === 0, output: lacking.join('\n') };
  });
}

async function inScratchFolder(work) {
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  try {
    return await work(folder);
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}
