import { useEffect, useState } from 'react';
import { Text } from '@/components/common/base/Text';
import { SegmentToggle } from '@/components/common/input/SegmentToggle';
import { screen } from '@/components/common/screen/screen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { SortFilterSheet } from '@/components/common/sortFilter/SortFilterSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SignedText } from '@/components/common/values/SignedText';
import { ERROR_INFOID } from '@/constants/codes';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { TYPE } from '@/constants/fonts';
import { SCREEN_ID } from '@/constants/screens';
import { logScreenName } from '@/platform/analytics';
import { KNOWN_POSITIONS } from './knownPositions';
import { ListTools } from './ListTools';
import { PositionList } from './PositionList';
import { ALL_POSITIONS, getPositions, NO_CHOICE } from './portfolioCalls';
import type { Count, PortfolioFilterSet, PositionsResponse, PositionsSection } from './portfolioRecords';
import { positionsChoice } from './positionRules';
import { usePortfolioPage } from './usePortfolioPage';

const SECTIONS = {
  todaysPositions: {
    name: "Today's",
    filterObj: 'todaysFilterObj',
    filterEntry: 0,
    emptyTextKey: CONFIG_MESSAGES_KEY.EMPTY_PORT_TODAYS,
    screenName: SCREEN_ID.POSITION_TODAY,
  },
  derivativePositions: {
    name: 'Derivatives',
    filterObj: 'derivativesFilterObj',
    filterEntry: 1,
    emptyTextKey: CONFIG_MESSAGES_KEY.EMPTY_PORT_DERIVATIVE,
    screenName: SCREEN_ID.POSITION_DERIVATIVE,
  },
} as const;

type Section = keyof typeof SECTIONS;
const SECTION_KEYS = Object.keys(SECTIONS) as Section[];
const rowsOf = (section: Section) => (reply: PositionsResponse) => reply[section].positionsList;

/** A load for a tap on a section or a choice in the sheet. */
interface Question {
  number: number;
  section: Section;
  /** Sent once instead of the stored filter. */
  sent?: PortfolioFilterSet;
}

const withoutRows = ({ totalSummary }: PositionsSection): PositionsSection => ({
  positionsList: [],
  totalSummary: { ...totalSummary, totalPnL: '--' },
});

function Positions({ onCount }: { onCount: (count: Count) => void }) {
  const styles = useStyles(sheet);
  const { openPopUp } = useSheet();
  const [{ number, section, sent }, setQuestion] = useState<Question>({
    number: 0,
    section: 'todaysPositions',
  });
  const [choices, setChoices] = useState({ todaysPositions: NO_CHOICE, derivativePositions: NO_CHOICE });
  // Its counts are kept after a failure.
  const [latest, setLatest] = useState<PositionsResponse>();
  const { filterObj, filterEntry, emptyTextKey, screenName } = SECTIONS[section];
  const kept = choices[section];

  const page = usePortfolioPage({
    key: String(number),
    load: ({ ask, reason }, isForceRefresh) =>
      ask(getPositions, {
        ...ALL_POSITIONS,
        [filterObj]: (reason === 'key' && sent) || kept,
        isForceRefresh,
      }),
    // "No data" only applies to the requested section.
    fromRefusal: ({ infoID }, shown) =>
      shown && infoID === ERROR_INFOID.NO_DATA
        ? { ...shown, [section]: withoutRows(shown[section]) }
        : undefined,
    onReply: (reply) => {
      onCount(reply.totalCount);
      setLatest(reply);
    },
    changedBy: 'orders',
    knownRows: (loader) => {
      const stops = SECTION_KEYS.map((key) => KNOWN_POSITIONS[key].in(rowsOf(key))(loader));
      return () => {
        for (const stop of stops) stop();
      };
    },
  });
  useEffect(() => logScreenName(screenName), [screenName]);

  const askFor = (next: Omit<Question, 'number'>) =>
    setQuestion((last) => ({ ...next, number: last.number + 1 }));
  const choose = (made: PortfolioFilterSet) => {
    const choice = positionsChoice(made);
    setChoices((all) => ({ ...all, [section]: choice.kept }));
    askFor({ section, sent: choice.sent });
  };
  const openFilter = () => {
    const entry = page.filters?.positionsFilter?.[filterEntry];
    if (!entry?.sortBy || !entry.filterBy) return;
    openPopUp(
      SortFilterSheet,
      {
        tags: entry.filterBy,
        sortKeys: entry.sortBy,
        chosen: kept === NO_CHOICE ? {} : kept,
        startsOnFirstKey: true,
        clearedOrder: 'Ascending',
        onApply: choose,
      },
      { label: 'Sort and filter' },
    );
  };

  const shown = page.data?.[section];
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
              label: `${SECTIONS[key].name}  ${latest?.[key].totalSummary.recordsCount ?? 0}`,
            }))}
            chosen={section}
            onChoose={(key) => askFor({ section: key })}
            onChooseAgain={() => askFor({ section })}
          />
          <ListTools
            filtered={kept !== NO_CHOICE}
            onSearch={() => page.setSearching(shown !== undefined)}
            onFilter={openFilter}
          >
            {page.state !== 'loading' && (
              <Text style={styles.label}>
                {'P&L:  '}
                <SignedText value={shown?.totalSummary.totalPnL ?? '--'} style={styles.total} />
              </Text>
            )}
          </ListTools>
        </>
      )}
      <PositionList
        key={section}
        page={page}
        kind="position"
        known={KNOWN_POSITIONS[section]}
        rows={shown?.positionsList}
        emptyTextKey={emptyTextKey}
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
