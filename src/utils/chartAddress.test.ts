/*
 * Parses the built address as a browser would and compares the JSON that arrives.
 */
import { expect, test } from 'vitest';
import { getChartIqURL } from './chartAddress';

test('the chart page reads back the whole request, whatever the symbol is called', () => {
  const request = { symbol: 'M&M #1 + 50% [₹]', view: 'old', interval: '1:00' };

  const address = getChartIqURL('https://charts.example/page', request, 'portrait', 'dark');

  const sent = new URL(address).searchParams.get('data') ?? '';
  // `view` is replaced by the argument but keeps its place from the request; the request itself
  // stays unchanged.
  expect(sent).toBe(
    '{"symbol":"M&M #1 + 50% [₹]","view":"portrait","interval":"1:00","platform":"android","chartTheme":"dark"}',
  );
  expect(address).toContain('page?data=%7B%22symbol%22:%22M%26M%20%231%20%2B%2050%25%20%5B%E2%82%B9%5D%22,');
  expect(request.view).toBe('old');
});
