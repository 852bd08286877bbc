import { recordError } from '@/platform/crashReporter';
import { saveReport } from '@/platform/saveReport';

/** Saves a file from a reply. Resolves to whether it was written. */
export async function downloadReport(file: { fileName: string; data: string }): Promise<boolean> {
  try {
    return await saveReport(safeFileName(file.fileName), file.data);
  } catch (error) {
    recordError('downloadReport', String(error));
    return false;
  }
}

/**
 * The server's text is part of a header: it may be quoted and followed by other parameters, and contain a path. Android's
 * shared storage refuses some signs, and one of them cuts the address by which iOS opens the file.
 */
function safeFileName(fileName: string): string {
  const [named = ''] = fileName.split(';');
  const safe = named
    .replace(/["'/\\]/g, '')
    .replace(/\.{2,}/g, '')
    .trim()
    .replace(/[:?*<>|]/g, '-');
  return safe || 'report.pdf';
}
