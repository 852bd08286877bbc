import { recordError } from '@/platform/crashReporter';
import { saveReport } from '@/platform/saveReport';

/** Saves a file that a call answered. True only once it is written. */
export async function downloadReport(file: { fileName: string; data: string }): Promise<boolean> {
  try {
    return await saveReport(safeFileName(file.fileName), file.data);
  } catch (error) {
    recordError('downloadReport', String(error));
    return false;
  }
}

/** The server's text is a piece of a header: quoted, perhaps followed by more, and not to be trusted with a path. */
function safeFileName(fileName: string): string {
  const [named = ''] = fileName.split(';');
  const safe = named
    .replace(/["'/\\]/g, '')
    .replace(/\.{2,}/g, '')
    .trim();
  return safe || 'report.pdf';
}
