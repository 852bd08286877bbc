import type { ReactNode } from 'react';
import { type ScrollViewProps, StyleSheet } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { UnfoldingPage } from '@/components/common/motion/UnfoldingPage';
import { BelowList } from './BelowList';

interface ReportScrollProps extends ScrollViewProps {
  /** The report's bar, with what unfolds or comes below it. */
  head: ReactNode;
  /** Only while a list is open in the head. */
  closeList?: (() => void) | false;
}

/**
 * For `renderScrollComponent`: a report that scrolls with its bar. That is no `ListHeaderComponent`, which couldn't push
 * down and dim what follows it. So the list takes its rows to be higher up than they are, by much less than what it draws
 * beyond the screen.
 */
export function ReportScroll({ head, closeList, children, ...props }: ReportScrollProps) {
  return (
    <ScrollView {...props}>
      <UnfoldingPage>
        {head}
        <BelowList closeList={closeList} style={closeList ? styles.cut : styles.whole}>
          {children}
        </BelowList>
      </UnfoldingPage>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  whole: { flexGrow: 1 },
  // It ends with the screen, so that the page doesn't scroll. Not by `flexBasis`, which phones ignore here.
  cut: { flexGrow: 1, height: 0, minHeight: 48, overflow: 'hidden' },
});
