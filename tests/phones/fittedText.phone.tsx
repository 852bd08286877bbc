import { expect, test } from '@jest/globals';
import { render, screen } from '@testing-library/react-native';
import { StyleSheet, type TextStyle } from 'react-native';
import type { ReactTestRendererJSON } from 'react-test-renderer';
import { Align, Edge, FlexDirection, Justify, loadYoga, type Node, type Yoga } from 'yoga-layout/load';
import { PricesHost } from '@/components/common/live/usePrices';
import { QuoteSymbolDetails } from '@/components/screens/postlogin/quotes/QuoteSymbolDetails';
import type { ShownQuote } from '@/components/screens/postlogin/quotes/shownQuote';
import type { SymbolRecord } from '@/utils/symbols';

/** What the style says of heights. */
function setHeights(node: Node, style: TextStyle): void {
  const { paddingVertical = style.padding, marginVertical = style.margin } = style;
  node.setHeight(style.height as number);
  node.setPadding(Edge.Vertical, paddingVertical as number);
  node.setMargin(Edge.Vertical, marginVertical as number);
  node.setBorder(Edge.All, style.borderWidth);
  node.setFlexShrink(style.flexShrink);
  if (style.flexDirection === 'row') node.setFlexDirection(FlexDirection.Row);
  if (style.alignItems === 'center') node.setAlignItems(Align.Center);
  if (style.justifyContent === 'center') node.setJustifyContent(Justify.Center);
}

/** How much room a phone gives to each text that shrinks to fit, and how high its line is. */
function fittedTexts({ Node }: Yoga): { text: string; line: number; room: number }[] {
  const texts: { text: string; line: number; room: number }[] = [];
  const lay = ({ type, props, children }: ReactTestRendererJSON): Node => {
    const node = Node.create();
    const style = StyleSheet.flatten(props.style) ?? {};
    setHeights(node, style);
    const parts = children ?? [];
    if (type === 'Text') {
      const fitted = { text: String(parts[0]), line: style.lineHeight, room: Number.POSITIVE_INFINITY };
      if (props.adjustsFontSizeToFit) texts.push(fitted);
      node.setMeasureFunc((_width, _widthMode, height) => {
        // Without a limit, it is no number.
        if (height < fitted.room) fitted.room = height;
        return { width: 50, height: Math.min(fitted.line, fitted.room) };
      });
    } else {
      for (const [place, part] of parts.entries())
        if (typeof part === 'object') node.insertChild(lay(part), place);
    }
    return node;
  };
  const page = lay(screen.toJSON() as ReactTestRendererJSON);
  page.calculateLayout(390, 844);
  page.freeRecursive();
  return texts;
}

test('what shrinks to fit in a quote’s header has room for its line: otherwise phones shrink it to 4 points', async () => {
  const yoga = await loadYoga();
  const symbol = { symbol: 'ARUNVI', exch: 'NSE', ltp: '1,645.30' } as SymbolRecord;
  const quote = {
    symbol,
    listing: symbol,
    details: { associateExch: ['NSE', 'BSE'] },
  } as unknown as ShownQuote;
  render(<QuoteSymbolDetails symbol={symbol} quote={quote} />, { wrapper: PricesHost });
  const texts = fittedTexts(yoga);
  expect(texts.map(({ text }) => text)).toEqual(['1,645.30', 'NSE', 'BSE']);
  for (const { line, room } of texts) expect(room).toBeGreaterThanOrEqual(line);
});
