import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { ActionPanel } from '@/components/common/trading/ActionPanel';
import type { ServerCall } from '@/services/api/serverCall';
import { serverWrite } from '@/services/api/serverWrite';
import { WEIGHT } from '@/utils/fonts';
import type { EsipOrderRecord } from '@/utils/sips';
import { SIPS } from './knownSips';
import { type AboutSip, type ActionReply, DeleteSipOrder, PauseSipOrder, ResumeSipOrder } from './sipCalls';
import { StockName } from './sipMarks';

function sipAction<Data extends object>(
  title: string,
  call: ServerCall<Data, ActionReply>,
  dataOf: (sip: EsipOrderRecord) => NoInfer<Data>,
  onlyEnds = true,
) {
  const write = serverWrite<object, ActionReply>(call, {
    about: (_, symbol) => `${title} ${symbol}`,
    doneText: ({ msg }) => msg || 'Your request has been received.',
    changes: ['sips'],
    lock: 'sip',
    blocksBack: true,
    onlyEnds,
  });
  return { title, write, dataOf };
}

const idOf = ({ sipID }: EsipOrderRecord): AboutSip => ({ sipId: sipID });

const ASKED = {
  pause: sipAction('Stop/Pause SIP', PauseSipOrder, idOf),
  resume: sipAction(
    'Resume SIP',
    ResumeSipOrder,
    (sip) => ({ ...idOf(sip), transactionType: sip.orderAction }),
    false,
  ),
  delete: sipAction('Delete SIP', DeleteSipOrder, idOf),
};

export type AskedAction = keyof typeof ASKED;

interface SipQuestionProps {
  sip: EsipOrderRecord;
  action: AskedAction;
  onNo?: () => void;
  /** Called when the SIP has changed, or may have. */
  onChanged?: () => void;
}

/** A sheet's content that asks for confirmation, and then pauses, resumes or deletes a SIP. */
export function SipQuestion({ sip, action, onNo, onChanged }: SipQuestionProps) {
  const { symObj } = sip;
  const { title, write, dataOf } = ASKED[action];
  const [on] = useState(() => SIPS.seen(sip));
  const deed: ReactNode =
    action === 'delete' ? (
      <Text>
        Delete <Text style={WEIGHT.bold}>'{symObj.symbol}'</Text> SIP
      </Text>
    ) : (
      title
    );
  return (
    <ActionPanel
      keepsResult
      decisive={action === 'delete'}
      write={write}
      data={dataOf(sip)}
      on={on}
      title={title}
      question={<Text>Are you sure, you want to {deed}?</Text>}
      resultHead={
        <View style={styles.head}>
          <StockName symObj={symObj} />
        </View>
      }
      onNo={onNo}
      onOK={onChanged}
      onUnknown={onChanged}
    />
  );
}

const styles = StyleSheet.create({ head: { alignItems: 'center' } });
