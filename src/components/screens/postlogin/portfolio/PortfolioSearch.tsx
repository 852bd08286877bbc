import { useState } from 'react';
import { FlatList } from '@/components/common/base/FlatList';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { EmptyView } from '@/components/common/list/EmptyView';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { SymbolSearchBar } from '@/components/common/symbolSearch/SymbolSearchBar';
import { PositionRow, ROW_LIST } from './PositionRow';
import type { PositionRecord } from './portfolioRecords';
import { matching, type RowKind } from './positionRules';

interface PortfolioSearchProps {
  rows: readonly PositionRecord[];
  kind: RowKind;
  onOpen: (row: PositionRecord) => void;
  onClose: () => void;
}

/** The results only change when the client types, not after a poll. */
export function PortfolioSearch({ rows, kind, onOpen, onClose }: PortfolioSearchProps) {
  const [{ query, results }, setFound] = useState({ query: '', results: rows });
  useBackKey(onClose);
  return (
    <>
      <SymbolSearchBar
        inPage
        text={query}
        placeholder="Search for stocks"
        action={{ label: 'Cancel', onPress: onClose }}
        onChangeText={(text) => setFound({ query: text, results: matching(rows, text) })}
      />
      <KeyboardRoom>
        <FlatList
          {...ROW_LIST}
          data={results}
          keyboardDismissMode="on-drag"
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={<EmptyView text="No search results" />}
          renderItem={({ item }) => (
            <PositionRow row={item} kind={kind} showExch={false} dimmed={query === ''} onOpen={onOpen} />
          )}
        />
      </KeyboardRoom>
    </>
  );
}
