import { useState } from 'react';
import { Text } from '@/components/common/base/Text';
import { SegmentToggle } from '@/components/common/input/SegmentToggle';
import { screen } from '@/components/common/screen/screen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { SortFilterSheet } from '@/components/common/sortFilter/SortFilterSheet';
import {
  isFiltered,
  NOTHING_CHOSEN,
  type SortFilterChoice,
} from '@/components/common/sortFilter/sortFilterChoice';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SignedText } from '@/components/common/values/SignedText';
import { ERROR_INFOID } from '@/constants/codes';
import { TYPE } from '@/constants/fonts';
import { MISSING } from '@/utils/figures';
import { ListTools } from './ListTools';
import { PortfolioList } from './PortfolioList';
import { choiceSent, getPositions } from './portfolioCalls';
import type { Count, PositionsResponse, PositionsSection } from './portfolioRecords';
import { keptChoice, sentChoice } from './portfolioRules';
import { DERIVATIVE_POSITION, TODAYS_POSITION } from './rowKinds';
import { usePortfolioPage } from './usePortfolioPage';

const SECTIONS = {
  todaysPositions: {
    name: "Today's",
    filterObj: 'todaysFilterObj',
    filterEntry: 0,
    kind: TODAYS_POSITION,
  },
  derivativePositions: {
    name: 'Derivatives',
    filterObj: 'derivativesFilterObj',
    filterEntry: 1,
    kind: DERIVATIVE_POSITION,
  },
} as const;

type Section = keyof typeof SECTIONS;
const SECTION_KEYS = Object.keys(SECTIONS) as Section[];
const rowsOf = (section: Section) => (reply: PositionsResponse) => reply[section].positionsList;

/** What the client has chosen. The rows that are shown were loaded for it. */
interface Shown {
  section: Section;
  choices: Record<Section, Partial<SortFilterChoice>>;
}

const queryOf = ({ section, choices }: Shown) => ({
  todaysFilterObj: choiceSent(NOTHING_CHOSEN),
  derivativesFilterObj: choiceSent(NOTHING_CHOSEN),
  [SECTIONS[section].filterObj]: choiceSent(choices[section]),
});

const isSame = (one: object, other: object) => JSON.stringify(one) === JSON.stringify(other);

const withKept = ({ todaysFilterObj, derivativesFilterObj }: ReturnType<typeof queryOf>) => ({
  todaysFilterObj: choiceSent(keptChoice(todaysFilterObj)),
  derivativesFilterObj: choiceSent(keptChoice(derivativesFilterObj)),
});

const withoutRows = ({ totalSummary }: PositionsSection): PositionsSection => ({
  positionsList: [],
  totalSummary: { ...totalSummary, totalPnL: MISSING },
});

function Positions({ onCount }: { onCount: (count: Count) => void }) {
  const styles = useStyles(sheet);
  const { openPopUp } = useSheet();
  const [shown, setShown] = useState<Shown>({
    section: 'todaysPositions',
    choices: { todaysPositions: NOTHING_CHOSEN, derivativePositions: NOTHING_CHOSEN },
  });
  const { section, choices } = shown;
  // The counts are kept after a failure.
  const [latest, setLatest] = useState<{ reply: PositionsResponse; of: Shown }>();
  const { kind, filterEntry, filterObj } = SECTIONS[section];
  const kept = keptChoice(choices[section]);

  // Each reply has both sections, of which only the requested one is filtered. So the last one often serves the other.
  const isInHand = latest !== undefined && isSame(queryOf(latest.of)[filterObj], queryOf(shown)[filterObj]);

  const page = usePortfolioPage({
    query: queryOf(shown),
    goBack: () => !isInHand && latest && setShown(latest.of),
    load: ({ ask, reason }, query, isForceRefresh) =>
      // A choice that neither sorts nor filters is sent once.
      ask(getPositions, { ...(reason === 'query' ? query : withKept(query)), isForceRefresh }),
    // "No data" only applies to the requested section.
    fromRefusal: ({ infoID }, data) =>
      data && infoID === ERROR_INFOID.NO_DATA
        ? { ...data, [section]: withoutRows(data[section]) }
        : undefined,
    onReply: (reply) => {
      onCount(reply.totalCount);
      setLatest({ reply, of: shown });
    },
    changedBy: 'orders',
    knownRows: (loader) => {
      const stops = SECTION_KEYS.map((key) => SECTIONS[key].kind.known.in(rowsOf(key))(loader));
      return () => {
        for (const stop of stops) stop();
      };
    },
  });

  const choose = (next: Section) => {
    const chosen = { section: next, choices: { ...choices, [section]: kept } };
    setShown(chosen);
    if (isSame(queryOf(chosen), queryOf(shown))) page.update();
  };
  const openFilter = () => {
    const entry = page.filters?.positionsFilter?.[filterEntry];
    if (!entry?.sortBy || !entry.filterBy) return;
    openPopUp(
      SortFilterSheet,
      {
        tags: entry.filterBy,
        sortKeys: entry.sortBy,
        chosen: kept,
        clearedOrder: 'Ascending',
        onApply: (choice) => setShown({ section, choices: { ...choices, [section]: sentChoice(choice) } }),
      },
      { label: 'Sort and filter' },
    );
  };

  const rows = page.data?.[section];
  return (
    <>
      {!page.searching && (
        <>
          <SegmentToggle
            wide
            label="Positions"
            style={styles.toggle}
            options={SECTION_KEYS.map((key) => ({
              key,
              label: `${SECTIONS[key].name}  ${latest?.reply[key].totalSummary.recordsCount ?? MISSING}`,
            }))}
            chosen={section}
            onChoose={choose}
            onChooseAgain={page.update}
          />
          <ListTools
            filtered={isFiltered(kept)}
            onSearch={() => page.setSearching(rows !== undefined)}
            onFilter={openFilter}
          >
            {page.state !== 'loading' && (
              <Text style={styles.label}>
                {'P&L:  '}
                <SignedText value={rows?.totalSummary.totalPnL ?? MISSING} style={styles.total} />
              </Text>
            )}
          </ListTools>
        </>
      )}
      <PortfolioList
        key={section}
        page={{ ...page, superseded: page.superseded && !isInHand }}
        kind={kind}
        rows={rows?.positionsList}
        tags={latest?.of.choices[section].optedFilter}
      />
    </>
  );
}

export const PositionsPage = screen(Positions);

const sheet = themedStyles((c) => ({
  toggle: { width: '80%', alignSelf: 'center', marginTop: 14, marginBottom: 4 },
  label: { ...TYPE.small, color: c.SUB_TEXT },
  total: TYPE.bodyStrong,
}));
