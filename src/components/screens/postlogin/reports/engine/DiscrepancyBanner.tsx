import { useState } from 'react';
import { Discrepancies } from '@/components/common/trading/discrepancy/Discrepancies';

interface Counted {
  totalSummary?: { discrepancyCount?: number | string };
}

/** The count is kept while the report loads again, and after a failure. */
export function DiscrepancyBanner({ reply }: { reply: Counted | undefined }) {
  const [last, setLast] = useState(reply);
  if (reply && reply !== last) setLast(reply);
  return <Discrepancies count={last?.totalSummary?.discrepancyCount} host="report" />;
}
