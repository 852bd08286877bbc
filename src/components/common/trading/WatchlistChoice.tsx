import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { ListStates } from '@/components/common/list/ListStates';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { addSymbol, changedSymbols } from '@/services/watchlists/saveSymbols';
import { withSymbol } from '@/services/watchlists/watchlistRules';
import type { WatchlistGroup } from '@/store/watchlistStore';
import { TYPE } from '@/utils/fonts';
import type { SymbolRecord } from '@/utils/symbols';
import { useOwnWatchlists } from './useOwnWatchlists';

interface WatchlistChoiceProps {
  symbol: SymbolRecord;
  /** Called once the chosen list has loaded, even if the symbol can't be added. Not for an empty list. */
  onRead?: (watchlistName: string) => void;
}

/** A sheet's content that adds a symbol to one of the client's own watchlists. */
export function WatchlistChoice({ symbol, onRead }: WatchlistChoiceProps) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const { send } = useWrite(addSymbol);
  const { own, ...loaded } = useOwnWatchlists();

  const choose = (group: WatchlistGroup) => {
    const add = (held: readonly SymbolRecord[]) => {
      if (held.length > 0) onRead?.(group.watchlistName);
      return withSymbol(held, symbol);
    };
    send(changedSymbols(group, add), {
      name: group.watchlistName,
      onDone: closePopUp,
      onFailure: ({ kind }) => kind !== 'refused' && closePopUp(),
    });
  };

  return (
    <View style={styles.list}>
      <Text accessibilityRole="header" style={styles.title}>
        Select Watchlist
      </Text>
      {own.length === 0 && <ListStates list={loaded} empty={null} />}
      {own.map((group) => (
        <Touchable key={group.key} style={styles.row} onPress={() => choose(group)}>
          <Text style={styles.name}>{group.watchlistName}</Text>
        </Touchable>
      ))}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  list: { paddingHorizontal: 20, paddingBottom: 12 },
  title: { marginBottom: 12, ...TYPE.heading, color: c.POPUP_TEXT },
  row: { minHeight: 52, justifyContent: 'center', borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  name: { ...TYPE.body, color: c.POPUP_TEXT },
}));
