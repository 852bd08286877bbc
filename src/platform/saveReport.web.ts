/** Saves the file with the browser's downloads. */
export async function saveReport(fileName: string, data: string): Promise<boolean> {
  const bytes = Uint8Array.from(atob(data), (sign) => sign.charCodeAt(0));
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([bytes], { type: 'application/pdf' }));
  link.download = fileName;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
  return true;
}

export async function maySaveReport(): Promise<boolean> {
  return true;
}
