import { useState } from 'react';
import { screen } from '@/components/common/screen/screen';
import { StatusTabs } from '@/components/common/tabs/StatusTabs';
import { useTabParam } from '@/components/common/tabs/useTabParam';
import { SCREEN_ID } from '@/constants/screens';
import type { SipSection } from '@/utils/sips';
import type { SipCounts } from '../sipRecords';
import { SipList } from './SipList';

const SECTIONS: readonly { section: SipSection; counted?: keyof SipCounts }[] = [
  { section: SCREEN_ID.ESIP_ALL },
  { section: SCREEN_ID.ESIP_ACTIVE, counted: 'activeCount' },
  { section: SCREEN_ID.ESIP_CANCELLED, counted: 'cancelledCount' },
  { section: SCREEN_ID.ESIP_PAUSED, counted: 'pausedCount' },
];

/** The client's SIPs by status. Each list's reply has the counts of all. */
function SipBase() {
  const [counts, setCounts] = useState<SipCounts>({});
  const tabs = SECTIONS.map(({ section, counted }) => ({
    key: section,
    label: section,
    count: counted && counts[counted],
    page: <SipList section={section} setTabCount={setCounts} />,
  }));
  return <StatusTabs tabs={tabs} {...useTabParam(SCREEN_ID.ORDERS_BASE, 'sipSection', 'All')} />;
}

export const SipsPage = screen(SipBase);
