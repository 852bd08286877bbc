// biome-ignore lint/correctness/useReactNativePlatformComponents: only asked on Android, and harmless to import on iOS
import { PermissionsAndroid, Platform } from 'react-native';
import BlobUtil from 'react-native-blob-util';

/** From this API level on, an app may write its own files into the download folder without asking. */
const FREE_DOWNLOADS_FROM = 30;

/** Writes Base64 data to a file the person can find again. False when nothing was written. */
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
  // The library's `DownloadDir` is a folder of the app's own, which the person can't open.
  const path = `${BlobUtil.fs.dirs.LegacyDownloadDir}/${fileName}`;
  await write(path, data);
  // The report is there, with or without the notice.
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

/** Older Androids ask the person. */
export async function maySaveReport(): Promise<boolean> {
  if (Platform.OS === 'ios' || Number(Platform.Version) >= FREE_DOWNLOADS_FROM) return true;
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE);
  return answer === PermissionsAndroid.RESULTS.GRANTED;
}

/** A write that fails leaves no half file. */
async function write(path: string, data: string): Promise<void> {
  try {
    await BlobUtil.fs.writeFile(path, data, 'base64');
  } catch (error) {
    await BlobUtil.fs.unlink(path).catch(() => {});
    throw error;
  }
}
