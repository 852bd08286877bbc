import { useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { useServerList } from '@/components/common/list/useServerList';
import { screen } from '@/components/common/screen/screen';
import { useWrite } from '@/components/common/screen/useWrite';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CountBadge } from '@/components/common/values/CountBadge';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { CONSTANT_VALUES } from '@/constants/values';
import { serverWrite } from '@/services/api/serverWrite';
import {
  type DiscrepancyResolution,
  getDiscrepancyHoldings,
  ModifyDiscrepancyHoldings,
  resolveDiscrepancyHoldings,
} from '@/services/holdings/discrepancyCalls';
import { ServerTime } from '@/store/loginStore';
import { useAppDispatch } from '@/store/rootStore';
import { TYPE } from '@/utils/fonts';
import { enteredTrades } from './enteredTrades';
import { StoredTrades, TradeEntry } from './TradeEntry';
import {
  awaitStored,
  discrepanciesOf,
  isNew,
  openForm,
  scripOf,
  type TradeForm,
  tradesOf,
} from './tradeRows';

const SAVING = {
  about: ({ scripDetails }: DiscrepancyResolution) => `Trades of ${scripDetails.scripName}`,
  doneText: (reply?: { msg?: string }) => reply?.msg || 'Trades saved.',
  changes: ['holdings'],
  lock: 'discrepancy',
} as const;
const ADD_TRADES = serverWrite(resolveDiscrepancyHoldings, SAVING);
const EDIT_TRADES = serverWrite(ModifyDiscrepancyHoldings, SAVING);

export type DiscrepancyHost = 'portfolio' | 'report';

interface DiscrepancyStocksProps {
  count: number;
  host: DiscrepancyHost;
  onBack: () => void;
}

function Stocks({ count, host, onBack }: DiscrepancyStocksProps) {
  const styles = useStyles(sheet);
  const dispatch = useAppDispatch();
  const form = useSyncExternalStore(enteredTrades.subscribe, enteredTrades.getSnapshot);
  const adding = useWrite(ADD_TRADES);
  const editing = useWrite(EDIT_TRADES);
  const list = useServerList({
    load: ({ askWhole }) => askWhole(getDiscrepancyHoldings, {}),
    rows: ({ data }) => discrepanciesOf(data),
    onReply: ({ serverTime }) => serverTime && dispatch(ServerTime(serverTime)),
    changedBy: 'holdings',
    // Whoever types needn't hear that it can't be loaded.
    paused: form !== undefined,
  });

  const save = (checked: TradeForm) =>
    (isNew(checked.holding) ? adding : editing).send(
      { scripDetails: scripOf(checked.holding), transactions: tradesOf(checked) },
      {
        // Also while a notification's screen has the focus, or the same trades would be offered again.
        onEnd: ({ kind }) => (kind === 'done' || kind === 'unknown') && enteredTrades.clear(),
      },
    );
  const Entry = form && form.rows.length > 0 ? TradeEntry : StoredTrades;

  return (
    <>
      <NavigationHeader leave="close" title={CONSTANT_VALUES.DISCREPANCY_DETAILS_TXT} onLeave={onBack}>
        {!form && count > 0 && <CountBadge count={count} />}
      </NavigationHeader>
      {form ? (
        <Entry form={form} onEdit={enteredTrades.edit} onSubmit={save} />
      ) : (
        <CurrentRows covered list={list}>
          <FlatList
            data={list.rows}
            contentContainerStyle={styles.list}
            ListEmptyComponent={<ListStates list={list} empty={<EmptyView text="No discrepancies" />} />}
            renderItem={({ item }) => (
              <View role="group" aria-label={item.symObj.symbol} style={styles.row}>
                <Text style={styles.symbol}>
                  {item.symObj.symbol}{' '}
                  {host === 'report' && <Text style={styles.exch}>{item.symObj.exch}</Text>}
                </Text>
                <View style={styles.figures}>
                  <ValueGrid
                    columns={2}
                    spread={false}
                    style={styles.grid}
                    cells={[
                      { label: 'DISC.QTY', value: item.discQty },
                      { label: 'RESLVD.QTY', value: item.resolvedQty },
                    ]}
                  />
                  <Button
                    label={isNew(item) ? 'ADD TRADE' : 'EDIT'}
                    outlined={!isNew(item) && host === 'portfolio'}
                    style={styles.button}
                    onPress={() => enteredTrades.begin(isNew(item) ? openForm(item) : awaitStored(item))}
                  />
                </View>
              </View>
            )}
          />
        </CurrentRows>
      )}
    </>
  );
}

export const DiscrepancyStocks = screen(Stocks);

const sheet = themedStyles((c) => ({
  list: { paddingBottom: 80 },
  row: {
    gap: 8,
    paddingHorizontal: 20,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  symbol: { ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  exch: { ...TYPE.caption, color: c.SUB_TEXT },
  figures: { flexDirection: 'row', alignItems: 'center' },
  grid: { flex: 1 },
  button: { minWidth: 128, minHeight: 44, paddingHorizontal: 8, borderRadius: 10 },
}));
