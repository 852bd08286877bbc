import { type ReactNode, useState } from 'react';
import type { ScrollViewProps } from 'react-native';
import { BarButton } from '@/components/common/header/BarButton';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { Unfolding } from '@/components/common/motion/Unfolding';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import type { ReportReply } from '../reportRecords';
import { FilterDropdown } from './FilterDropdown';
import { listOf } from './filterList';
import { AsOnDate, PeriodButton, RangeButton, ReportBar } from './ReportBar';
import { ReportList, type ReportListProps } from './ReportList';
import { ReportScroll } from './ReportScroll';

interface ReportPageProps<Row, Reply extends ReportReply<Row>> extends ReportListProps<Row, Reply> {
  /** Shown instead of the bar. */
  bar?: ReactNode;
  /** Shown before the filter button. */
  buttons?: ReactNode;
  /** Comes with the rows. Stands below the bar, whose buttons would move under the client's finger otherwise. */
  banner?: ReactNode;
  /** Fixed above the rows, as the bar is then. */
  columnHeads?: ReactNode;
}

/** A report of one segment, with its bar and list. */
export function ReportPage<Row, Reply extends ReportReply<Row>>(props: ReportPageProps<Row, Reply>) {
  const { bar, buttons, banner, columnHeads, ...list } = props;
  const { open } = list;
  const { report, entry, period } = open;
  const reply = open.loaded.data;
  const [dropDown, setDropDown] = useState(false);
  const closeDropdown = () => setDropDown(false);
  useOnBlur(closeDropdown);

  const named = reply?.advancedFilter?.dateFilter;
  const optedFilter = named?.optedFilter ?? period.dateFilter;
  const allButtons = !report.followsReply && (
    <>
      {buttons}
      <BarButton label="Filter" picture="Filter_Blue" dot={open.filtered} onPress={open.openFilter} />
      <BarButton label="Share" picture="Share_Blue" onPress={() => open.share()} />
    </>
  );
  const ownBar = (entry || reply || period.fromDate !== '' || open.filtered) && (
    <ReportBar buttons={allButtons}>
      {report.period === 'range' && <RangeButton open={open} />}
      {report.period === 'named' && (
        <PeriodButton name={optedFilter} expanded={dropDown} onPress={() => setDropDown(!dropDown)} />
      )}
      {report.period === 'none' && reply && <AsOnDate date={open.asOn} />}
    </ReportBar>
  );
  const head = (
    <>
      {bar || ownBar}
      <Unfolding open={dropDown}>
        <FilterDropdown
          filters={listOf(named?.filterList ?? entry?.dateFilter.filterList)}
          optedFilter={optedFilter}
          onChangeFilter={(dateFilter) => open.choosePeriod({ dateFilter })}
          onClose={closeDropdown}
        />
      </Unfolding>
      {banner}
    </>
  );
  const asReport = (scroll: ScrollViewProps) => (
    <ReportScroll {...scroll} head={!columnHeads && head} closeList={dropDown && closeDropdown} />
  );
  return (
    <>
      {columnHeads && head}
      {reply && columnHeads}
      <CurrentRows list={open.loaded}>
        <ReportList {...list} renderScrollComponent={asReport} />
      </CurrentRows>
    </>
  );
}
