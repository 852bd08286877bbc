import { expect, jest, test } from '@jest/globals';
import { act, render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import type { ReactTestRendererJSON } from 'react-test-renderer';
import { loadYoga, type Node, PositionType, type Yoga } from 'yoga-layout/load';
import { Unfolding } from '@/components/common/motion/Unfolding';

/** The heights that a phone gives to the views on the screen, each before those inside it. */
function heights({ Node }: Yoga): number[] {
  const nodes: Node[] = [];
  const lay = ({ props, children }: ReactTestRendererJSON) => {
    const node = Node.create();
    nodes.push(node);
    const { height, position } = StyleSheet.flatten(props.style) ?? {};
    node.setHeight(height);
    if (position === 'absolute') node.setPositionType(PositionType.Absolute);
    children?.forEach((child, place) => {
      if (typeof child === 'object') node.insertChild(lay(child), place);
    });
    return node;
  };
  const page = lay(screen.toJSON() as ReactTestRendererJSON);
  page.calculateLayout(undefined, undefined);
  const found = nodes.map((node) => node.getComputedHeight());
  page.freeRecursive();
  return found;
}

test('what is below moves along with what unfolds, though phones lay out no content in a box without a height', async () => {
  const yoga = await loadYoga();
  jest.useFakeTimers();
  jest.spyOn(View.prototype, 'getBoundingClientRect').mockImplementation(() => {
    const [, , height] = heights(yoga);
    return { top: 0, height } as DOMRect;
  });
  const page = (open: boolean) => (
    <View>
      <Unfolding open={open}>
        <View style={{ height: 100 }} />
      </Unfolding>
    </View>
  );
  const { rerender } = render(page(false));
  const pageAfter = (time: number) => {
    act(() => void jest.advanceTimersByTime(time));
    return heights(yoga)[0];
  };
  rerender(page(true));
  expect([pageAfter(0), pageAfter(150), pageAfter(200)]).toEqual([0, 50, 100]);
  rerender(page(false));
  expect([pageAfter(0), pageAfter(150), pageAfter(200)]).toEqual([100, 50, 0]);
});
