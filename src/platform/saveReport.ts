// biome-ignore lint/correctness/useReactNativePlatformComponents: only asked on Android, and harmless to import on iOS
import { PermissionsAndroid, Platform } from 'react-native';
import BlobUtil from 'react-native-blob-util';

/** From this API level on, an app needs no permission to save files in the download folder. */
const FREE_DOWNLOADS_FROM = 30;

/** Saves Base64 data as a file that the person can open. Resolves to whether it was written. */
export async function saveReport(fileName: string, data: string): Promise<boolean> {
  return Platform.OS === 'ios' ? saveAndOpen(fileName, data) : saveAsDownload(fileName, data);
}

async function saveAndOpen(fileName: string, data: string): Promise<boolean> {
  const path = `${BlobUtil.fs.dirs.DocumentDir}/${fileName}`;
  await write(path, data);
  BlobUtil.ios.openDocument(path).catch(() => {});
  return true;
}

async function saveAsDownload(fileName: string, data: string): Promise<boolean> {
  // The library's `DownloadDir` belongs to the app, and the person can't open it.
  const path = `${BlobUtil.fs.dirs.LegacyDownloadDir}/${fileName}`;
  await write(path, data);
  // The report is saved, even if the notification fails.
  await BlobUtil.android
    .addCompleteDownload({
      title: fileName,
      description: 'desc',
      mime: 'application/pdf',
      path,
      showNotification: true,
    })
    .catch(() => {});
  return true;
}

/** Older versions of Android ask for permission. */
export async function maySaveReport(): Promise<boolean> {
  if (Platform.OS === 'ios' || Number(Platform.Version) >= FREE_DOWNLOADS_FROM) return true;
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE);
  return answer === PermissionsAndroid.RESULTS.GRANTED;
}

/** Removes the incomplete file if writing fails. */
async function write(path: string, data: string): Promise<void> {
  try {
    await BlobUtil.fs.writeFile(path, data, 'base64');
  } catch (error) {
    await BlobUtil.fs.unlink(path).catch(() => {});
    throw error;
  }
}
