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
  type DiscrepancyRecord,
  type DiscrepancyResolution,
  type DiscrepancyTrade,
  getDiscrepancyHoldings,
  ModifyDiscrepancyHoldings,
  resolveDiscrepancyHoldings,
} from '@/services/holdings/discrepancyCalls';
import { ServerTime } from '@/store/loginStore';
import { useAppDispatch } from '@/store/rootStore';
import { TYPE } from '@/utils/fonts';
import { type Draft, StoredTradeEntry, TradeEntry } from './TradeEntry';
import { discrepanciesOf, scripOf } from './tradeRows';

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
  /** The holding whose trades are entered. Undefined shows the list. */
  selected: DiscrepancyRecord | undefined;
  onSelect: (holding: DiscrepancyRecord | undefined) => void;
  onBack: () => void;
  draft: Draft;
}

const isNew = ({ addTrade }: DiscrepancyRecord) => addTrade === 'true';

function Stocks({ count, host, selected, onSelect, onBack, draft }: DiscrepancyStocksProps) {
  const styles = useStyles(sheet);
  const dispatch = useAppDispatch();
  const adding = useWrite(ADD_TRADES);
  const editing = useWrite(EDIT_TRADES);
  const list = useServerList({
    load: ({ askWhole }) => askWhole(getDiscrepancyHoldings, {}),
    rows: ({ data }) => discrepanciesOf(data),
    onReply: ({ serverTime }) => serverTime && dispatch(ServerTime(serverTime)),
    changedBy: 'holdings',
  });

  const save = (holding: DiscrepancyRecord, transactions: DiscrepancyTrade[]) =>
    (isNew(holding) ? adding : editing).send(
      { scripDetails: scripOf(holding), transactions },
      {
        // Also while a notification's screen covers the window, or it would offer the same trades again.
        onEnd: ({ kind }) => (kind === 'done' || kind === 'unknown') && onSelect(undefined),
      },
    );
  const Entry = selected && isNew(selected) ? TradeEntry : StoredTradeEntry;

  return (
    <>
      <NavigationHeader leave="close" title={CONSTANT_VALUES.DISCREPANCY_DETAILS_TXT} onLeave={onBack}>
        {!selected && count > 0 && <CountBadge count={count} />}
      </NavigationHeader>
      {selected ? (
        <Entry draft={draft} holding={selected} onSubmit={(trades) => save(selected, trades)} />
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
                    onPress={() => onSelect(item)}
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
