import { useRef } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { onFrontScreen } from '@/components/common/screen/frontScreen';
import { useScreen } from '@/components/common/screen/useScreen';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ERROR_INFOID, TOAST_MSG_MODES } from '@/constants/codes';
import { TYPE } from '@/constants/fonts';
import { ALERT_MESSAGES } from '@/constants/messages';
import { placeRequest } from '@/services/api/placeRequest';
import { loginEpoch } from '@/services/api/sessionExpiry';
import { addSymbol, editedSymbols } from '@/services/watchlists/saveSymbols';
import { getSymbols } from '@/services/watchlists/watchlistCalls';
import { namesOf } from '@/services/watchlists/watchlistModel';
import { whyFull, whyNotAdd } from '@/services/watchlists/watchlistRules';
import { useAppSelector } from '@/store/rootStore';
import type { WatchlistGroup } from '@/store/watchlistStore';
import type { SymbolRecord } from '@/utils/symbols';

interface WatchlistChoiceProps {
  symbol: SymbolRecord;
  /** The chosen list has answered with its symbols, whether or not this one can join them. */
  onRead?: (watchlistName: string) => void;
}

/** A sheet's content that adds a symbol to one of the client's own watchlists, and tells how that ended. */
export function WatchlistChoice({ symbol, onRead }: WatchlistChoiceProps) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const { holdLoader } = useScreen();
  const { send, busy } = useWrite(addSymbol);
  const groups = useAppSelector((state) => state.watchlistStore.userDefinedWatchlist);
  const reading = useRef(false);

  const refuse = (text: string) => {
    closePopUp();
    onFrontScreen(({ showToastMessage }) => showToastMessage(text, TOAST_MSG_MODES.ERROR));
  };
  const add = (group: WatchlistGroup, held: readonly SymbolRecord[]) => {
    const refusal = whyFull(held) ?? whyNotAdd(held, symbol);
    if (refusal) return refuse(refusal);
    const isSent = send(editedSymbols(group, held, [...held, symbol]), {
      onDone: closePopUp,
      onFailure: ({ kind }) => kind === 'unknown' && closePopUp(),
    });
    if (!isSent) refuse(ALERT_MESSAGES.SYMBOL_FAILED_TO_ADD);
  };

  // The server takes only whole lists, so the list is read first. That is part of the write: it outlives the sheet.
  const choose = (group: WatchlistGroup) => {
    if (reading.current || busy) return;
    reading.current = true;
    const releaseLoader = holdLoader();
    const epoch = loginEpoch();
    const goesOn = () => {
      reading.current = false;
      releaseLoader();
      return epoch === loginEpoch();
    };
    placeRequest(getSymbols, namesOf(group), {
      onSuccess: ({ data }) => {
        if (!goesOn()) return;
        add(group, data.symbolList);
        onRead?.(group.watchlistName);
      },
      onFailure: (failure) => {
        if (!goesOn()) return;
        if (failure.infoID === ERROR_INFOID.NO_DATA) return add(group, []);
        closePopUp();
        onFrontScreen(({ onFailureResp }) => onFailureResp(failure));
      },
    });
  };

  return (
    <View style={styles.list}>
      <Text accessibilityRole="header" style={styles.title}>
        Select Watchlist
      </Text>
      {groups.map((group) => (
        <Touchable key={group.watchlistId} style={styles.row} onPress={() => choose(group)}>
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
