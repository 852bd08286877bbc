import { EmptyView } from '@/components/common/list/EmptyView';

export function NewsEmpty() {
  return <EmptyView text="No News Available" />;
}
