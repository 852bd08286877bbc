import type { ReactNode } from 'react';
import type { ScrollViewProps } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { UnfoldingPage } from '@/components/common/motion/UnfoldingPage';
import { BelowList } from './BelowList';

interface ReportScrollProps extends ScrollViewProps {
  /** The report's bar, with what unfolds or comes below it. */
  head: ReactNode;
  /** Only while a list is open in the head. */
  closeList?: (() => void) | false;
}

/** For `renderScrollComponent`: a report that scrolls with its bar. */
export function ReportScroll({ head, closeList, children, ...props }: ReportScrollProps) {
  return (
    <ScrollView {...props}>
      <UnfoldingPage>
        {head}
        <BelowList closeList={closeList}>{children}</BelowList>
      </UnfoldingPage>
    </ScrollView>
  );
}
