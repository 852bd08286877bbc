import { Fragment, memo, type ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { RowLine } from '@/components/common/list/RowLine';
import { Loader } from '@/components/common/screen/Loader';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CorporateActionRow } from '@/components/common/trading/CorporateActionRow';
import { TYPE } from '@/constants/fonts';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { openQuote } from '@/services/openQuote';
import type { Filter, SegmentType } from '@/utils/marketFilters';
import { ChoicePill } from '../ChoicePill';
import { OIHeads, OILegend, OIRow, RolloverHeads, RolloverRow } from '../data/contractRows';
import { SignedBars } from '../data/SignedBars';
import { PricedRow } from '../PricedRow';
import { Section } from './Section';
import type { OIChoice, RolloverChoice, SectionData } from './SectionLoader';

type Shown<Name extends keyof SectionData> = Required<Pick<SectionData, Name>>;

export const LivePanel = memo(function LivePanel({ live }: Shown<'live'>) {
  const styles = useStyles(sheet);
  if (!live.description && !live.date) return null;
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
  const styles = useStyles(sheet);
  return (
    <Section title="Results" onSeeAll={() => goTo(SCREEN_ID.RESULTS)}>
      <Rows
        rows={results}
        draw={(row) => (
          <View style={styles.inset}>
            <PricedRow row={row} detail={row.date} onPress={() => openQuote(row.symObj)} />
          </View>
        )}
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
  /** Chosen, and not yet answered. */
  wanted: Choice | undefined;
  onChoose: (choice: Choice) => void;
}

export const OIPanel = memo(function OIPanel(
  props: Shown<'oi'> & Choosing<OIChoice> & { segment: SegmentType },
) {
  const { oi, wanted, onChoose, segment } = props;
  const styles = useStyles(sheet);
  const { category } = wanted ?? oi;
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
        waiting={!!wanted}
      />
    </Section>
  );
});

export const RolloverPanel = memo(function RolloverPanel(
  props: Shown<'rollover'> & Choosing<RolloverChoice>,
) {
  const { rollover, wanted, onChoose } = props;
  const styles = useStyles(sheet);
  const { instrument, category } = wanted ?? rollover;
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
        waiting={!!wanted}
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

interface RowsProps<Row> {
  rows: readonly Row[];
  heads?: ReactNode;
  draw: (row: Row) => ReactNode;
  /** For others. These keep their room meanwhile, so that the page doesn't jump. */
  waiting?: boolean;
}

function Rows<Row>({ rows, heads, draw, waiting }: RowsProps<Row>) {
  return (
    <View>
      <View aria-hidden={waiting}>
        {rows.length > 0 ? heads : <NoData />}
        {rows.map((row, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place in the reply
          <Fragment key={place}>
            {place > 0 && <RowLine />}
            {draw(row)}
          </Fragment>
        ))}
      </View>
      {waiting && <Loader opaque />}
    </View>
  );
}

function NoData() {
  return <Text style={useStyles(sheet).noData}>No data available</Text>;
}

const sheet = themedStyles((c) => ({
  inset: { paddingHorizontal: '5%' },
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
  noData: { paddingVertical: 28, textAlign: 'center', ...TYPE.small, color: c.SUB_TEXT },
}));
