import { useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { GoneNote } from '@/components/common/list/GoneNote';
import { RowLine } from '@/components/common/list/RowLine';
import { useRow } from '@/components/common/load/useRow';
import { useServerData } from '@/components/common/load/useServerData';
import { useScreen } from '@/components/common/screen/useScreen';
import { SheetFooter } from '@/components/common/sheet/SheetFooter';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { openQuote } from '@/services/openQuote';
import { isSet } from '@/utils/flags';
import { TYPE } from '@/utils/fonts';
import type { EsipOrderRecord } from '@/utils/sips';
import { SIPS } from '../knownSips';
import { SipActions } from '../SipActions';
import { type AskedAction, SipQuestion } from '../SipQuestion';
import { EsipTransaction } from '../sipCalls';
import { SipCard } from './SipCard';

const ACTIONS = ['pause', 'modify', 'resume', 'delete', 'restart'] as const;
/** Until they are known. Dashes would mean that nothing has been traded. */
const BLANK = { totalTradedQty: ' ', avgPrice: ' ' };

/** A sheet with the details of a SIP and its actions. */
export function SipOrderPopup({ sip: opened }: { sip: EsipOrderRecord }) {
  const styles = useStyles(sheet);
  const { onFailureResp } = useScreen();
  const { row: sip, state } = useRow(SIPS, opened);
  const [asked, setAsked] = useState<{ action: AskedAction; sip: EsipOrderRecord }>();
  const hasDetails = isSet(sip.viewDetails);
  const transactions = useServerData({
    query: { sipId: sip.sipID },
    paused: !hasDetails,
    load: ({ ask }, query) => ask(EsipTransaction, query),
    onFailure: onFailureResp,
  });

  if (asked) return <SipQuestion {...asked} onNo={() => setAsked(undefined)} />;

  const traded = hasDetails ? (transactions.data?.eSipDetails?.orderDetails?.[0] ?? BLANK) : sip;
  const side = sip.orderAction === 'BUY' ? 'Buy' : 'Sell';
  return (
    <View style={styles.column}>
      <SipCard showsStatus sip={sip} />
      <RowLine />
      <View>
        <ValueGrid
          cells={[
            { label: 'SIP Qty', value: sip.investedValue },
            { label: 'SIP Frequency', value: sip.frequencyName },
            { label: ' Current Value', value: sip.currentValue },
            { label: `${side} Qty`, value: traded?.totalTradedQty },
            { label: `${side} Avg Price`, value: traded?.avgPrice },
            { label: `${side} Value`, value: sip.investmentValue },
          ]}
        />
        {hasDetails && transactions.state === 'loading' && (
          <ActivityIndicator
            accessibilityLabel="Loading"
            color={styles.linkText.color}
            style={styles.spinner}
          />
        )}
      </View>
      <ValueGrid
        columns={2}
        cells={[
          { label: 'SIP ID', value: sip.sipID },
          { label: 'SIP Date', value: sip.nextExecutionDate },
        ]}
      />
      <View style={styles.links}>
        <Link label="Quote" onPress={() => openQuote(sip.symObj)} />
        {hasDetails && (
          <Link
            label="Transaction Details"
            onPress={() => goTo(SCREEN_ID.ESIP_TRANSACTIONS, { orderItem: sip })}
          />
        )}
      </View>
      <GoneNote isGone={state === 'gone'} />
      <SheetFooter>
        <SipActions sip={opened} order={ACTIONS} onAsk={setAsked} />
      </SheetFooter>
    </View>
  );
}

function Link({ label, onPress }: { label: string; onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable style={styles.link} onPress={onPress}>
      <Text style={styles.linkText}>{label}</Text>
      <Icon name="FrontArrow" size={18} color={styles.linkText.color} />
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  column: { width: '90%', alignSelf: 'center', gap: 16 },
  // In the place of the average price.
  spinner: { position: 'absolute', bottom: -2, alignSelf: 'center' },
  links: { flexDirection: 'row', justifyContent: 'space-between' },
  link: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: 2 },
  linkText: { ...TYPE.smallStrong, color: c.INDICATOR },
}));
