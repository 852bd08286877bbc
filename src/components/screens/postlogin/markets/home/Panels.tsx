import { memo } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CorporateActionRow } from '@/components/common/trading/CorporateActionRow';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { openQuote } from '@/services/openQuote';
import { TYPE } from '@/utils/fonts';
import type { Filter, SegmentType } from '@/utils/marketFilters';
import { ChoicePill } from '../ChoicePill';
import { OIHeads, OILegend, OIRow, RolloverHeads, RolloverRow } from '../data/contractRows';
import { SignedBars } from '../data/SignedBars';
import { PricedRow } from '../PricedRow';
import { NoData, Rows } from './Rows';
import { Section } from './Section';
import { isAnswered, type OIChoice, type RolloverChoice, type SectionContents } from './SectionLoader';

type Shown<Name extends keyof SectionContents> = Pick<SectionContents, Name>;

export const LivePanel = memo(function LivePanel({ live }: Shown<'live'>) {
  const styles = useStyles(sheet);
  return (
    <Section title="Market Live" onSeeAll={() => goTo(SCREEN_ID.NEWS_BASE)}>
      <View style={styles.live}>
        <Text style={styles.description}>{live.description}</Text>
        <Text style={styles.caption}>{live.date}</Text>
      </View>
    </Section>
  );
});

export const ActionsPanel = memo(function ActionsPanel({ actions }: Shown<'actions'>) {
  return (
    <Section title="Corporate Actions" onSeeAll={() => goTo(SCREEN_ID.CORPORATE_ACTIONS)}>
      <Rows rows={actions} draw={(record) => <CorporateActionRow record={record} />} />
    </Section>
  );
});

export const ResultsPanel = memo(function ResultsPanel({ results }: Shown<'results'>) {
  return (
    <Section title="Results" onSeeAll={() => goTo(SCREEN_ID.RESULTS)}>
      <Rows
        rows={results}
        draw={(row) => <PricedRow row={row} detail={row.date} onPress={() => openQuote(row.symObj)} />}
      />
    </Section>
  );
});

export const FiiDiiPanel = memo(function FiiDiiPanel({ fiiDii: { chart } }: Shown<'fiiDii'>) {
  const styles = useStyles(sheet);
  return (
    <Section title="FII/DII" onSeeAll={() => goTo(SCREEN_ID.FIIDII)}>
      <View style={styles.line}>
        <Text style={styles.caption}>{chart?.recordDate}</Text>
        <Text style={styles.caption}>(Rs. Cr.)</Text>
      </View>
      {chart ? <SignedBars chart={chart} /> : <NoData />}
    </Section>
  );
});

interface Choosing<Choice> {
  /** What the client has chosen. Its rows may still be loading. */
  picked: Choice | undefined;
  onChoose: (choice: Choice) => void;
}

export const OIPanel = memo(function OIPanel(
  props: Shown<'oi'> & Choosing<OIChoice> & { segment: SegmentType },
) {
  const { oi, picked, onChoose, segment } = props;
  const styles = useStyles(sheet);
  const { category } = picked ?? oi;
  return (
    <Section title="OI Analysis" onSeeAll={() => goTo(SCREEN_ID.OI_ANALYSIS, { segment })}>
      <View style={styles.line}>
        <View>{oi.rows.length > 0 && <OILegend category={category.optedFilter} />}</View>
        <FilterPill title="Category" filter={category} onChange={(next) => onChoose({ category: next })} />
      </View>
      <Rows
        rows={oi.rows}
        heads={<OIHeads />}
        draw={(record) => <OIRow record={record} />}
        waiting={!isAnswered(picked, oi)}
      />
    </Section>
  );
});

export const RolloverPanel = memo(function RolloverPanel(
  props: Shown<'rollover'> & Choosing<RolloverChoice>,
) {
  const { rollover, picked, onChoose } = props;
  const styles = useStyles(sheet);
  const { instrument, category } = picked ?? rollover;
  return (
    <Section title="Rollover Analysis" onSeeAll={() => goTo(SCREEN_ID.ROLLOVER)}>
      <View style={styles.line}>
        <FilterPill
          title="Instrument"
          filter={instrument}
          onChange={(next) => onChoose({ instrument: next, category })}
        />
        <FilterPill
          title="Category"
          filter={category}
          onChange={(next) => onChoose({ instrument, category: next })}
        />
      </View>
      <Rows
        rows={rollover.rows}
        heads={<RolloverHeads />}
        draw={(record) => <RolloverRow record={record} />}
        waiting={!isAnswered(picked, rollover)}
      />
    </Section>
  );
});

function FilterPill({
  title,
  filter,
  onChange,
}: {
  title: string;
  filter: Filter;
  onChange: (next: Filter) => void;
}) {
  return (
    <ChoicePill
      title={title}
      chosen={filter.optedFilter}
      options={filter.filterList}
      onPick={(optedFilter) => optedFilter !== filter.optedFilter && onChange({ ...filter, optedFilter })}
    />
  );
}

const sheet = themedStyles((c) => ({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: '5%',
    paddingVertical: 4,
  },
  live: { gap: 8, paddingHorizontal: '5%' },
  description: { ...TYPE.small, color: c.HEADER_TEXT },
  caption: { ...TYPE.caption, color: c.DATE_TXT },
}));
