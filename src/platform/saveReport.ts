import { File, FileMode, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { shareAsync } from 'expo-sharing';
import { Platform } from 'react-native';

/** Writes Base64 data to a file the person can find again. False when nothing was written. */
export async function saveReport(fileName: string, data: string): Promise<boolean> {
  return Platform.OS === 'ios' ? saveAndOpen(fileName, data) : saveWhereAsked(fileName, data);
}

async function saveAndOpen(fileName: string, data: string): Promise<boolean> {
  const file = new File(Paths.document, fileName);
  file.write(data, { encoding: 'base64' });
  shareAsync(file.uri, { UTI: 'com.adobe.pdf' }).catch(() => {});
  return true;
}

/** Android's own save dialog opens on the download folder and needs no permission to the storage. */
async function saveWhereAsked(fileName: string, data: string): Promise<boolean> {
  const { data: target } = await startActivityAsync('android.intent.action.CREATE_DOCUMENT', {
    type: 'application/pdf',
    category: 'android.intent.category.OPENABLE',
    extra: { 'android.intent.extra.TITLE': fileName },
  });
  if (!target) return false;
  const file = new File(target);
  // Emptied first: a longer file of that name would keep its end.
  file.open(FileMode.Truncate).close();
  file.write(data, { encoding: 'base64' });
  return true;
}
