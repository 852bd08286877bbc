/*
 * Pins down lookups by contained text, where the order of a table decides between several matches.
 */
import { expect, test } from 'vitest';
import { alertClickActionValue, asset, segmentId, streamSymData } from './codeTables';

test('tells codes apart that contain each other', () => {
  expect(['BSECDS', 'BSE', 'NSE', 'CDS', 'nse'].map(segmentId)).toEqual(['38', '3', '1', '13', '']);
  expect(streamSymData('38')).toBe('BSECDS');
  expect(['FUTSTK_NSE', 'OPTIDX_NSE', 'EQ_BSE', 'MCX'].map(asset)).toEqual([
    'future',
    'option',
    'equity',
    '',
  ]);
  // A FUT or OPT after the first underscore belongs to a name and doesn't count.
  expect(['STK_NSE_FUTURAM', 'STK_BSE_OPTIKA', 'OPTSTK_NFO_FUTURAM'].map(asset)).toEqual([
    'equity',
    'equity',
    'option',
  ]);
  expect(alertClickActionValue('HOMEPAGE,MNU_ALERTS')).toBe('Alert Base');
});
