import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { GoneNote } from '@/components/common/list/GoneNote';
import { useAsk } from '@/components/common/load/useAsk';
import { useRow } from '@/components/common/load/useRow';
import { SheetFooter } from '@/components/common/sheet/SheetFooter';
import { useSheet } from '@/components/common/sheet/useSheet';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { WatchlistChoice } from '@/components/common/trading/WatchlistChoice';
import { FittedText } from '@/components/common/values/FittedText';
import { Tag } from '@/components/common/values/Tag';
import { Track } from '@/components/common/values/Track';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { confirmRow } from '@/services/api/KnownRows';
import { openOrderPad } from '@/services/openOrderPad';
import { openQuote } from '@/services/openQuote';
import { figures } from '@/utils/figures';
import { TYPE } from '@/utils/fonts';
import type { OrderAction } from '@/utils/orders';
import { eventNames } from '@/utils/symbols';
import { CallHead, CallPrices, RevisedMark } from './callParts';
import { CALLS } from './knownCalls';
import type { CallStep, ResearchCall } from './researchRecords';
import { sideOf } from './researchRules';

const percent = (value: string) => value && `${value}%`;

/** A sheet with the details of a research call and its actions. */
export function DetailPopup({ call: opened }: { call: ResearchCall }) {
  const styles = useStyles(sheet);
  const { row: call, state } = useRow(CALLS, opened);
  const c = useTheme().colorPalette;
  const sideColour = sideOf(call) === 'BUY' ? c.GREEN_TXT : c.TEXT_ERROR;
  const { symObj, tgtOrExitInfo: goal, callHistory } = call;
  return (
    <View style={styles.column}>
      <CallHead call={call} spread />
      <View>
        <View style={styles.line}>
          <FittedText style={styles.symbol}>{symObj.symbol}</FittedText>
          <Tag text={call.orderAction} color={sideColour} borderColor={sideColour} />
          <View style={styles.gap} />
          <RevisedMark call={call} />
          {goal && (
            <Text style={[styles.figure, styles.goal]}>{figures`${goal.value} (${goal.return})`}</Text>
          )}
        </View>
        <View style={styles.line}>
          <Text style={[styles.detail, styles.gap]}>{symObj.symDetails2}</Text>
          {goal && <Text style={styles.detail}>{figures`${goal.type} (return %)`}</Text>}
        </View>
      </View>
      <CallPrices call={call} />
      <ValueGrid
        columns={2}
        cells={[
          { label: 'Partial Gain/Loss', value: percent(call.partialGainLoss) },
          { label: 'Total Realized Gain/Loss', value: percent(call.totalGainLoss) },
          { label: 'Start Date', value: call.startDate },
          { label: 'End Date', value: call.endDate },
        ]}
      />
      {callHistory?.length ? <History steps={callHistory} /> : null}
      <GoneNote isGone={state === 'gone'} />
      <WaysOn call={opened} isOpen={state === 'current' && sideOf(call) === sideOf(opened)} />
    </View>
  );
}

function History({ steps }: { steps: readonly CallStep[] }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.history}>
      <Text accessibilityRole="header" style={styles.symbol}>
        History
      </Text>
      <View role="list">
        {steps.map(({ callAction, actionDetails, date }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: steps have no number, and none ever moves
          <View key={index} role="listitem" style={styles.step}>
            <Track filled line="dashed" />
            <View style={styles.words}>
              <Text style={styles.figure}>{callAction}</Text>
              <Text style={styles.action}>{actionDetails}</Text>
              <Text style={styles.detail}>{date}</Text>
            </View>
          </View>
        ))}
      </View>
    </View>
  );
}

interface WaysOnProps {
  call: ResearchCall;
  /** The broker still recommends this side. */
  isOpen: boolean;
}

function WaysOn({ call, isOpen }: WaysOnProps) {
  const styles = useStyles(sheet);
  const { openPopUp, closePopUp } = useSheet();
  const ask = useAsk();
  const { symObj, orderAction } = call;
  const side = sideOf(call);
  const described = { ...eventNames(symObj), orderAction };

  const toOrderPad = async (side: OrderAction) => {
    // The broker may have withdrawn or reversed the call.
    const isStanding = await ask(() => confirmRow(CALLS.seen(call)).then(() => true));
    if (!isStanding) return;
    closePopUp();
    openOrderPad({ mode: 'new', symbolObj: symObj, orderAction: side });
    logAnalyticsEvent(ANALYTICS_IDS.RESEARCH_ORDERPAD_BUYSELL, described);
  };
  const toQuote = () => {
    closePopUp();
    openQuote(symObj);
    logAnalyticsEvent(ANALYTICS_IDS.RESEARCH_QUOTE, described);
  };
  const toWatchlist = () => {
    const onRead = (watchlistName: string) =>
      logAnalyticsEvent(ANALYTICS_IDS.RESEARCH_WATCHLIST, { watchlistName, symbolName: symObj.compName });
    openPopUp(WatchlistChoice, { symbol: symObj, onRead }, { label: 'Select Watchlist' });
  };
  return (
    <SheetFooter>
      <View style={styles.buttons}>
        {side && (
          <Button
            label={orderAction}
            tone={side === 'BUY' ? 'buy' : 'sell'}
            disabled={!isOpen}
            onPress={() => toOrderPad(side)}
          />
        )}
        <View style={styles.step}>
          <Button label="QUOTE" outlined style={styles.half} onPress={toQuote} />
          <Button label="+ WATCHLIST" outlined style={styles.half} onPress={toWatchlist} />
        </View>
      </View>
    </SheetFooter>
  );
}

const sheet = themedStyles((c) => ({
  column: { width: '90%', alignSelf: 'center', gap: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 22 },
  gap: { flex: 1 },
  goal: { textAlign: 'right' },
  symbol: { flexShrink: 1, ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  figure: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
  detail: { ...TYPE.caption, color: c.SUB_TEXT },
  history: { gap: 12, paddingTop: 16, borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  step: { flexDirection: 'row', gap: 12 },
  words: { flex: 1, gap: 2, paddingBottom: 14 },
  action: { ...TYPE.small, color: c.HEADER_TEXT },
  buttons: { width: '90%', alignSelf: 'center', gap: 12, marginTop: 16 },
  half: { flex: 1, paddingHorizontal: 8 },
}));
