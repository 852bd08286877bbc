import { useState } from 'react';
import { Text } from '@/components/common/base/Text';
import { SegmentToggle } from '@/components/common/input/SegmentToggle';
import { sameValue } from '@/components/common/live/sameValue';
import { Appearing } from '@/components/common/motion/Appearing';
import { screen } from '@/components/common/screen/screen';
import { useSortFilterSheet } from '@/components/common/sortFilter/SortFilterSheet';
import {
  isFiltered,
  NOTHING_CHOSEN,
  type SortFilterChoice,
} from '@/components/common/sortFilter/sortFilterChoice';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SignedText } from '@/components/common/values/SignedText';
import { ERROR_INFOID } from '@/constants/codes';
import { MISSING } from '@/utils/figures';
import { TYPE, WEIGHT } from '@/utils/fonts';
import { ListTools } from './ListTools';
import { PortfolioList } from './PortfolioList';
import { ALL_POSITIONS, choiceSent, getPositions } from './portfolioCalls';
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

type Choices = Record<Section, Partial<SortFilterChoice>>;
const NO_CHOICES: Choices = { todaysPositions: NOTHING_CHOSEN, derivativePositions: NOTHING_CHOSEN };

/** A reply has both sections, of which only the requested one is sorted and filtered. */
interface LoadedPositions {
  reply: PositionsResponse;
  /** What the rows of each section answer. */
  answered: Choices;
}

const rowsOf =
  (section: Section) =>
  ({ reply }: LoadedPositions) =>
    reply[section].positionsList;

const isSame = (one: Partial<SortFilterChoice>, other: Partial<SortFilterChoice>) =>
  sameValue(choiceSent(one), choiceSent(other));

const withoutRows = ({ totalSummary }: PositionsSection): PositionsSection => ({
  positionsList: [],
  totalSummary: { ...totalSummary, totalPnL: MISSING },
});

function Positions({ onCount }: { onCount: (count: Count) => void }) {
  const styles = useStyles(sheet);
  const [section, setSection] = useState<Section>('todaysPositions');
  const [choices, setChoices] = useState(NO_CHOICES);
  // The counts are kept after a failure.
  const [latest, setLatest] = useState<LoadedPositions>();
  const { kind, filterEntry } = SECTIONS[section];
  const choice = choices[section];
  const kept = keptChoice(choice);
  const setChoice = (next: Partial<SortFilterChoice>) => setChoices({ ...choices, [section]: next });

  const page = usePortfolioPage({
    query: { section, choice },
    load: async ({ ask }, asked, isForceRefresh) => {
      // A choice that neither sorts nor filters is sent once.
      const isKnown = latest && isSame(latest.answered[asked.section], asked.choice);
      const sent = choiceSent(isKnown ? keptChoice(asked.choice) : asked.choice);
      const { filterObj } = SECTIONS[asked.section];
      const reply = await ask(getPositions, { ...ALL_POSITIONS, [filterObj]: sent, isForceRefresh });
      return { reply, answered: { ...NO_CHOICES, [asked.section]: asked.choice } };
    },
    // So the client gets to a section without waiting, unless it is to be sorted or filtered.
    serves: ({ answered }) => isSame(keptChoice(answered[section]), kept),
    // Only the choice, never the section: the client may want to close a position there.
    goBack: () => latest && setChoice(latest.answered[section]),
    // "No data" only applies to the requested section.
    fromRefusal: ({ infoID }, data) =>
      data && infoID === ERROR_INFOID.NO_DATA
        ? {
            reply: { ...data.reply, [section]: withoutRows(data.reply[section]) },
            answered: { ...data.answered, [section]: choice },
          }
        : undefined,
    onReply: (positions) => {
      onCount(positions.reply.totalCount);
      setLatest(positions);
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
    setChoice(kept);
    setSection(next);
  };
  const openSheet = useSortFilterSheet({ chosen: kept, onApply: (next) => setChoice(sentChoice(next)) });
  const { sortBy: sortKeys, filterBy: tags } = page.filters?.positionsFilter?.[filterEntry] ?? {};
  const openFilter =
    sortKeys && tags && (() => openSheet({ tags, sortKeys, clearedOrder: 'Ascending' }, 'Sort and filter'));

  const rows = page.data?.reply[section];
  const countOf = (key: Section) =>
    latest?.reply[key].totalSummary.recordsCount ?? (page.state === 'empty' ? 0 : MISSING);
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
              label: (
                <Text>
                  {`${SECTIONS[key].name}  `}
                  <Text style={WEIGHT.bold}>{countOf(key)}</Text>
                </Text>
              ),
            }))}
            chosen={section}
            onChoose={choose}
            onChooseAgain={page.update}
          />
          <ListTools
            filtered={isFiltered(kept)}
            onSearch={rows && !page.superseded ? () => page.setSearching(true) : undefined}
            onFilter={openFilter}
          >
            {page.state !== 'loading' && (
              <Appearing key={section}>
                <Text style={styles.label}>
                  {'P&L:  '}
                  <SignedText value={rows?.totalSummary.totalPnL ?? MISSING} style={styles.total} />
                </Text>
              </Appearing>
            )}
          </ListTools>
        </>
      )}
      <PortfolioList
        key={section}
        page={page}
        kind={kind}
        rows={rows?.positionsList}
        tags={(page.data?.answered[section] ?? choice).optedFilter}
        fades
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
