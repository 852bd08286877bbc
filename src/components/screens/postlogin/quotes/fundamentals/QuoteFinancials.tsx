import { Fragment, type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { ListStates } from '@/components/common/list/ListStates';
import { useServerData } from '@/components/common/load/useServerData';
import type { PartState } from '@/components/common/screen/inTurn';
import { useInTurn } from '@/components/common/screen/useInTurn';
import { useScreen } from '@/components/common/screen/useScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import type { Load } from '@/services/api/DataLoader';
import type { Loaded } from '@/services/api/loaded';
import { goTo } from '@/services/navigation';
import { about } from '@/services/quotes/quoteCalls';
import { TYPE } from '@/utils/fonts';
import type { SymbolRecord } from '@/utils/symbols';
import { QuotePage } from '../collapsing';
import type { Basis } from '../quoteRecords';
import { Section } from '../Section';
import { useChoiceData } from '../useChoiceData';
import { aboutCompany, getKeyFinancials, getKeyFinancialsRatios } from './fundamentalsCalls';
import { KeyTable } from './KeyTable';

const FINANCIALS = [
  ['Total Income', 'totIncome'],
  ['EBITDA', 'ebitda'],
  ['Net Profit/Loss', 'netProfLoss'],
  ['EPS', 'eps'],
] as const;

const RATIOS = [
  ['P/E(x)', 'pe'],
  ['P/BV(x)', 'pbv'],
  ['Debt/Equity(x)', 'debtEquity'],
  ['Return on Asset(%)', 'retOnAsset'],
  ['Return on Equity(%)', 'retOnEquity'],
] as const;

const PARTS = ['financials', 'ratios', 'company'] as const;
type Part = (typeof PARTS)[number];

export function QuoteFinancials({ symbol }: { symbol: SymbolRecord }) {
  const styles = useStyles(sheet);
  const { onFailureResp } = useScreen();
  const financials = useKeyTable(async ({ ask }, type) => {
    const reply = await ask(getKeyFinancials, { type, ...about(symbol) });
    return reply.keyFinancials?.filter(Boolean) ?? [];
  });
  const ratios = useKeyTable(async ({ ask }, type) => {
    const reply = await ask(getKeyFinancialsRatios, { type, ...about(symbol) });
    return reply.keyFinancialsRatios?.filter(Boolean) ?? [];
  });
  const company = useServerData({
    reloadOn: [],
    load: async ({ ask }) => (await ask(aboutCompany, about(symbol))).aboutCompany?.[0]?.companyDesc ?? '',
    onFailure: onFailureResp,
  });

  const states: Record<Part, PartState> = {
    financials: partState(financials, financials.shown),
    ratios: partState(ratios, ratios.shown),
    company: partState(company, company.data !== undefined),
  };
  const { order } = useInTurn(PARTS, (part) => states[part]);
  const seeAll = () => goTo(SCREEN_ID.FINANCIALS, { symbol });
  const parts: Record<Part, ReactNode> = {
    financials: (
      <Section title="Key Financials" onSeeAll={seeAll}>
        <KeyTable table={financials} rows={FINANCIALS} emphasised="totIncome" />
      </Section>
    ),
    ratios: (
      <Section title="Key Financial Ratios" onSeeAll={seeAll}>
        <KeyTable table={ratios} rows={RATIOS} />
      </Section>
    ),
    company: <AboutCompany text={company.data ?? ''} />,
  };
  return (
    <QuotePage>
      {order.map((part) => (
        <Fragment key={part}>{parts[part]}</Fragment>
      ))}
      {order.length === 0 && (
        <View style={styles.nothing}>
          <ListStates
            list={{
              state: Object.values(states).includes('loading') ? 'loading' : 'empty',
              reload: company.reload,
            }}
            empty={<Text style={styles.text}>Financials not available at the moment</Text>}
          />
        </View>
      )}
    </QuotePage>
  );
}

const partState = ({ state }: Pick<Loaded<unknown>, 'state'>, isShown: boolean): PartState => {
  if (isShown) return 'shown';
  return state === 'loading' ? 'loading' : 'hidden';
};

/**
 * A table that fails to load is hidden. One without data for the chosen basis stays, so that the client can switch
 * back, and keeps its place while it loads again.
 */
function useKeyTable<Period>(load: (load: Load, type: Basis) => Promise<Period[]>) {
  const { onFailureResp } = useScreen();
  const table = useChoiceData<Basis, Period[]>({
    first: 'Standalone',
    forgets: true,
    load,
    clearOn: () => true,
    onFailure: onFailureResp,
  });
  const { state, choice } = table;
  const [shown, setShown] = useState(false);
  const isShown =
    state === 'loading' ? shown : state === 'data' || (state === 'empty' && choice !== 'Standalone');
  if (isShown !== shown) setShown(isShown);
  return { ...table, shown: isShown };
}

function AboutCompany({ text }: { text: string }) {
  const styles = useStyles(sheet);
  const [expanded, setExpanded] = useState(false);
  return (
    <Section title="About Company">
      <Text numberOfLines={expanded ? undefined : 4} ellipsizeMode="clip" style={[styles.text, styles.about]}>
        {text}
      </Text>
      <Touchable style={styles.more} onPress={() => setExpanded(!expanded)}>
        <Text style={styles.moreText}>{expanded ? 'less' : 'more'}</Text>
      </Touchable>
    </Section>
  );
}

const sheet = themedStyles((c) => ({
  nothing: { height: 320, alignItems: 'center', justifyContent: 'center' },
  text: { ...TYPE.small, color: c.FA_SUBTXT },
  about: { paddingHorizontal: '5%', ...TYPE.prose, textAlign: 'justify' },
  more: { alignSelf: 'flex-start', height: 44, justifyContent: 'center', paddingHorizontal: '5%' },
  moreText: { ...TYPE.smallStrong, textDecorationLine: 'underline', color: c.VIEW_MORE },
}));
