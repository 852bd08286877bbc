/*
 * Shows one SIP: its name from the opening parameters, further facts from the samples, and then
 * its instalments as a timeline with the last one on top. Each instalment draws its mark, status
 * and facts, and a connector down to the one before it. A failed one also has a button that tells
 * the reason in a toast.
 */
import { StyleSheet, View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { screen } from '@/components/common/screen/screen';
import { useScreen } from '@/components/common/screen/useScreen';
import type { SCREEN_ID } from '@/constants/screens';
import { TYPE } from '@/utils/fonts';
import { useOpeningParams } from './fundRoutes';
import { paymentStatusText, useLook } from './look';
import { FundPage } from './pieces/FundPage';
import { Labelled } from './pieces/Labelled';
import { ACTIVE_MANDATE, INSTALMENTS, SIP_ID, type SipInstalment } from './samples';

/**
 * Reversing works in place, so it is done on a copy and INSTALMENTS keeps its order. The copy
 * holds the same record objects, which lets the list find the oldest by comparing with
 * INSTALMENTS[0]. Of the records A, B, C it draws C, B, A, and only A counts as the oldest.
 */
const NEWEST_FIRST = [...INSTALMENTS].reverse();
/**
 * Needs an entry for each status an instalment can have, as the mark is looked up without a
 * fallback.
 */
const MARKS = { SUCCESS: 'PaymentSuccess', FAILED: 'PaymentFailed', DUE: 'PaymentDue' } as const;
/**
 * Also the width of the connector, so its centred bars stand under the middle of the mark.
 */
const MARK_SIZE = 20;

function SipDetails() {
  const look = useLook();
  // Without details the name stays blank, and the rest of the page is still drawn.
  const { details } = useOpeningParams<typeof SCREEN_ID.SIP_DETAILS>();
  return (
    <FundPage title="SIP Detail">
      <ScrollView contentContainerStyle={[look.block, styles.page]}>
        <Text style={look.fundName}>{details?.compName}</Text>
        <View style={look.row}>
          <View style={look.fill}>
            <Labelled label="SIP Due Date" value="22nd Apr 2023" />
          </View>
          <View style={look.fill}>
            <Labelled label="SIP Amount" value="₹10000" />
          </View>
        </View>
        <Labelled label="Mandate Bank" value={ACTIVE_MANDATE.bankName} />
        <Labelled label="Mandate ID" value={ACTIVE_MANDATE.ref_No} />
        <Labelled label="SIP ID" value={SIP_ID} />
        <Text accessibilityRole="header" style={look.heading}>
          {'Installments & Payments'}
        </Text>
        <View role="list">
          {NEWEST_FIRST.map((record) => (
            <Instalment key={record.instalment} record={record} oldest={record === INSTALMENTS[0]} />
          ))}
        </View>
      </ScrollView>
    </FundPage>
  );
}

function Instalment({ record, oldest }: { record: SipInstalment; oldest: boolean }) {
  const look = useLook();
  const { showCustomToast } = useScreen();
  const { instalment, status, date, amount, reason } = record;
  // Passes the message twice, as plain text and as the content to draw. The button that calls this
  // is there only for a failed instalment, so a reason matters only for those.
  const tellReason = () =>
    showCustomToast(
      `${instalment}: ${reason}`,
      <View style={styles.toast}>
        <Text style={look.name}>{instalment}</Text>
        <Text style={[look.plain, styles.reason]}>{reason}</Text>
      </View>,
    );
  // The connector is three bars under each other, in a box three caption lines high: a line height
  // of 16 would make it 48. The oldest instalment has the box without the bars, so the timeline
  // ends there while the row keeps its height. The bars are hidden from screen readers.
  return (
    <View role="listitem">
      <View style={look.row}>
        <Picture name={MARKS[status]} size={MARK_SIZE} />
        <Text style={look.name}>{instalment}</Text>
        {status === 'FAILED' && (
          <Touchable
            accessibilityLabel="Why it failed"
            style={[look.iconButton, styles.tip]}
            onPress={tellReason}
          >
            <Picture name="ToolTip" size={16} />
          </Touchable>
        )}
        <Text style={[look.plain, styles.status, paymentStatusText(status)]}>{status}</Text>
      </View>
      <View style={[look.row, styles.secondLine]}>
        <Text aria-hidden style={[look.label, styles.connector, { height: 3 * TYPE.caption.lineHeight }]}>
          {oldest ? '' : '|\n|\n|'}
        </Text>
        <Text style={[look.label, styles.facts]}>
          Date : {date}, Amount : {amount}
        </Text>
      </View>
    </View>
  );
}

export const SipDetailsScreen = screen(SipDetails);

/**
 * The tip's negative margin lets its button reach past the icon without making the row taller. The
 * automatic left margin pushes the status to the right end, with or without that button before it.
 */
const styles = StyleSheet.create({
  page: { gap: 20, paddingBottom: 50 },
  tip: { margin: -12 },
  status: { marginLeft: 'auto' },
  // Would otherwise lie over the lower part of the tip's button.
  secondLine: { alignItems: 'flex-start', pointerEvents: 'none' },
  connector: { width: MARK_SIZE, textAlign: 'center' },
  facts: { marginTop: 4 },
  toast: { paddingHorizontal: '5%', paddingVertical: 10 },
  reason: { marginLeft: 12 },
});
