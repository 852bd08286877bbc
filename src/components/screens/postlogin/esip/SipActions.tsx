import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { useRow } from '@/components/common/load/useRow';
import { ORDER_PAD_MODE } from '@/constants/codes';
import { SCREEN_ID } from '@/constants/screens';
import { isOpenTo } from '@/services/api/KnownRows';
import { goTo } from '@/services/navigation';
import { isSet } from '@/utils/flags';
import type { EsipOrderRecord } from '@/utils/sips';
import { SIPS } from './knownSips';
import type { AskedAction } from './SipQuestion';

const ACTIONS = {
  pause: { label: 'PAUSE', flag: 'isStoppable' },
  modify: { label: 'MODIFY', flag: 'isModifiable' },
  resume: { label: 'RESUME', flag: 'isResumable' },
  delete: { label: 'DELETE', flag: 'isCancellable' },
  restart: { label: 'RESTART SIP', flag: 'isRepeatOrder' },
} as const;

type SipAction = keyof typeof ACTIONS;

interface SipActionsProps {
  /** The SIP as it was when the sheet was opened. Its buttons don't change after that. */
  sip: EsipOrderRecord;
  /** The order of the buttons. Only those that the SIP allows are shown. */
  order: readonly SipAction[];
  /** All are outlined, also RESTART. */
  outlined?: boolean;
  /** Called for actions that need a confirmation. The others open the form. */
  onAsk: (question: { action: AskedAction; sip: EsipOrderRecord }) => void;
}

export function SipActions({ sip: opened, order, outlined, onAsk }: SipActionsProps) {
  const { row: sip, state } = useRow(SIPS, opened);
  const act = (action: SipAction) => {
    if (action !== 'modify' && action !== 'restart') return onAsk({ action, sip });
    const orderMode = action === 'modify' ? ORDER_PAD_MODE.MODIFY : ORDER_PAD_MODE.RESTART;
    goTo(SCREEN_ID.ESIP_ORDERPAD, { symObj: sip.symObj, orderMode, orderData: sip });
  };
  return (
    <View style={styles.row}>
      {order
        .filter((action) => isSet(opened[ACTIONS[action].flag]))
        .map((action) => (
          <Button
            key={action}
            label={ACTIONS[action].label}
            outlined={outlined || action !== 'restart'}
            // Disabled instead of removed, so that no other button moves under the finger.
            disabled={
              !isOpenTo(action === 'pause' || action === 'delete' ? 'nothing' : 'figures', state) ||
              !isSet(sip[ACTIONS[action].flag])
            }
            style={styles.button}
            onPress={() => act(action)}
          />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', width: '90%', alignSelf: 'center', gap: 10, marginTop: 12 },
  // Four equal ones would cut "RESUME" short on a narrow phone.
  button: { flexGrow: 1, flexShrink: 1, paddingHorizontal: 4 },
});
