import { Fragment } from 'react';
import { RowLine } from '@/components/common/list/RowLine';
import { useServerList } from '@/components/common/list/useServerList';
import { CorporateActionRow } from '@/components/common/trading/CorporateActionRow';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { about } from '@/services/quotes/quoteCalls';
import { getEvents } from '../quoteCalls';
import { type LoadingSection, quietly, Section } from '../Section';

export function EventsSection({ symbol, onLoaded }: LoadingSection) {
  const { rows } = useServerList({
    query: about(symbol),
    keepData: true,
    load: ({ ask }, query) => ask(getEvents, query).finally(onLoaded),
    rows: (reply) => reply.events?.filter(Boolean) ?? [],
    onFailure: quietly,
  });
  return (
    <Section title="Events" onSeeAll={() => goTo(SCREEN_ID.EVENTS, { symbol })}>
      {rows.map((record, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: events have no ID, and a reply replaces them all
        <Fragment key={place}>
          {place > 0 && <RowLine />}
          <CorporateActionRow record={record} company={symbol} />
        </Fragment>
      ))}
    </Section>
  );
}
