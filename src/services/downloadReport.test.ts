import { expect, test, vi } from 'vitest';
import { saveReport } from '@/platform/saveReport';
import { downloadReport } from './downloadReport';

vi.mock('@/platform/saveReport', () => ({ saveReport: vi.fn(async () => true) }));

test.each([
  ['Ledger 2024-25.pdf', 'Ledger 2024-25.pdf'],
  ['"Ledger.pdf"; size=1024', 'Ledger.pdf'],
  ['../../databases/app.db', 'databasesapp.db'],
  ['..\\Ledger.pdf', 'Ledger.pdf'],
  ['Ledger 10:30? *<new>|.pdf', 'Ledger 10-30- --new--.pdf'],
  ['"";', 'report.pdf'],
])('the server names a file %s', async (fileName, saved) => {
  expect(await downloadReport({ fileName, data: 'JVBERg==' })).toBe(true);
  expect(saveReport).toHaveBeenLastCalledWith(saved, 'JVBERg==');
});

test('a file that could not be written is no success', async () => {
  vi.mocked(saveReport).mockRejectedValueOnce(new Error('disk full'));
  expect(await downloadReport({ fileName: 'a.pdf', data: '' })).toBe(false);
});
