import { useState } from 'react';
import { FlatList } from '@/components/common/base/FlatList';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { EmptyView } from '@/components/common/list/EmptyView';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useCovered } from '@/components/common/screen/useCovered';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { SymbolSearchBar } from '@/components/common/symbolSearch/SymbolSearchBar';
import { dismissKeyboard } from '@/platform/keyboard';
import { PortfolioRow, ROW_LIST } from './PortfolioRow';
import type { PortfolioRecord } from './portfolioRecords';
import { matching } from './portfolioRules';
import type { RowKind } from './rowKinds';

interface PortfolioSearchProps<Row> {
  rows: readonly Row[];
  kind: RowKind<Row>;
  onOpen: (row: Row) => void;
  onClose: () => void;
}

/** The results only change when the client types, not after a poll. */
export function PortfolioSearch<Row extends PortfolioRecord>(props: PortfolioSearchProps<Row>) {
  const { rows, kind, onOpen, onClose } = props;
  const [{ query, results }, setFound] = useState({ query: '', results: rows });
  useBackKey(onClose);
  useOnBlur(dismissKeyboard);
  useCovered(onClose);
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
            <PortfolioRow row={item} kind={kind} showExch={false} dimmed={query === ''} onOpen={onOpen} />
          )}
        />
      </KeyboardRoom>
    </>
  );
}
