import type { ReactElement } from 'react';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { ModalShield } from '@/components/common/base/tapGuard';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { ListStates } from '@/components/common/list/ListStates';
import { BottomInset } from '@/components/common/screen/BottomInset';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { byInstrument } from '@/utils/rowKeys';
import type { SymbolRecord } from '@/utils/symbols';
import { awaitsAnswer } from './SymbolSearch';
import type { SymbolSearchState } from './useSymbolSearch';

interface SymbolSearchListProps {
  search: SymbolSearchState;
  /** Shown while nothing is searched, under a heading that stands there without any, too. */
  recent?: readonly SymbolRecord[];
  /** Shown if there are no recent symbols. */
  invitation?: string;
  /** Shown before the searched text if nothing was found. */
  nothingFound?: string;
  renderRow: (symbol: SymbolRecord) => ReactElement;
}

/** The results of a symbol search, or the recent symbols. */
export function SymbolSearchList({
  search,
  recent,
  invitation,
  nothingFound = 'No search results found for ',
  renderRow,
}: SymbolSearchListProps) {
  const styles = useStyles(sheet);
  const { state, symbols, answered } = search;
  const idle = state === 'idle';
  // The spinner of the first search would seem to belong to the recent symbols.
  const hasHeading = idle && recent && (recent.length > 0 || !awaitsAnswer(search));
  return (
    <KeyboardRoom>
      <FlatList
        // New results start at the top.
        key={answered}
        data={idle ? (recent ?? []) : symbols}
        keyExtractor={byInstrument}
        renderItem={({ item }) => renderRow(item)}
        keyboardDismissMode="on-drag"
        ListHeaderComponent={
          hasHeading ? (
            <Text accessibilityRole="header" style={styles.heading}>
              Recent Search
            </Text>
          ) : undefined
        }
        ListFooterComponent={BottomInset}
        ListEmptyComponent={
          <ListStates
            list={{ state: emptyState(search), reload: search.retry }}
            empty={
              <Text role={idle ? undefined : 'status'} style={styles.message}>
                {idle ? invitation : `${nothingFound}"${answered}"`}
              </Text>
            }
          />
        }
      />
      {/* The server's answer may lack a recent symbol, and those below it move up. The first ones to come move nothing. */}
      {idle && recent && recent.length > 0 && (
        <ModalShield startsOpen contentKey={recent.map(byInstrument).join()} />
      )}
    </KeyboardRoom>
  );
}

function emptyState(search: SymbolSearchState) {
  if (search.state === 'failed') return 'failed';
  return awaitsAnswer(search) ? 'loading' : 'empty';
}

const sheet = themedStyles((c) => ({
  heading: {
    paddingTop: 16,
    paddingBottom: 8,
    paddingHorizontal: '5%',
    ...TYPE.smallStrong,
    color: c.RECENT_SEARCH_TEXT,
  },
  message: {
    paddingTop: 48,
    paddingHorizontal: '10%',
    textAlign: 'center',
    ...TYPE.small,
    color: c.SUB_TEXT,
  },
}));
