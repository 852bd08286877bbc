import { useEffect, useMemo, useState } from 'react';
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
  /** Of the list: whether a write may have changed the rows since they were loaded, or may still do so. */
  outdated: boolean;
  unsure: boolean;
  kind: RowKind<Row>;
  onOpen: (row: Row) => void;
  onClose: () => void;
}

/** The results only change when the client types, or has changed a row, but not after a poll. */
export function PortfolioSearch<Row extends PortfolioRecord>(props: PortfolioSearchProps<Row>) {
  const { rows, outdated, unsure, kind, onOpen, onClose } = props;
  const [{ query, of }, setFound] = useState({ query: '', of: rows });
  // biome-ignore lint/correctness/useExhaustiveDependencies: not with other rows
  useEffect(() => {
    if (!outdated) setFound((found) => ({ ...found, of: rows }));
  }, [outdated, unsure]);
  const results = useMemo(() => matching(of, query), [of, query]);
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
        onChangeText={(text) => setFound({ query: text, of: rows })}
      />
      <KeyboardRoom>
        <FlatList
          {...ROW_LIST}
          data={results}
          keyboardDismissMode="on-drag"
          ListEmptyComponent={<EmptyView text="No search results" />}
          renderItem={({ item }) => (
            <PortfolioRow row={item} kind={kind} showExch={false} dimmed={query === ''} onOpen={onOpen} />
          )}
        />
      </KeyboardRoom>
    </>
  );
}
