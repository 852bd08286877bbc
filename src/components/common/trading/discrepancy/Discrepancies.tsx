import { useIsFocused } from '@react-navigation/native';
import { useState, useSyncExternalStore } from 'react';
import { Modal } from '@/components/common/base/Modal';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CountBadge } from '@/components/common/values/CountBadge';
import { TYPE } from '@/utils/fonts';
import { type DiscrepancyHost, DiscrepancyStocks } from './DiscrepancyStocks';
import { enteredTrades } from './enteredTrades';

interface DiscrepanciesProps {
  /** From the parent's latest reply. */
  count: string | number | undefined;
  host: DiscrepancyHost;
}

/**
 * The banner above or below a list of holdings of which some are discrepant, and the modal that it opens. Keep it
 * mounted: the modal stays open when the count falls to 0.
 */
export function Discrepancies({ count: given, host }: DiscrepanciesProps) {
  const styles = useStyles(sheet);
  const count = Number(given) || 0;
  const [opening, setOpening] = useState({ key: 0, open: false });
  const isFocused = useIsFocused();
  const areTyped = useSyncExternalStore(enteredTrades.subscribe, enteredTrades.areTyped);
  const open = () => {
    if (!areTyped) enteredTrades.clear();
    setOpening({ key: opening.key + 1, open: true });
  };
  const back = () =>
    enteredTrades.getSnapshot() ? enteredTrades.clear() : setOpening({ ...opening, open: false });
  // Whoever returns finds it open only for the trades that wait in it.
  if (opening.open && !isFocused && !areTyped) setOpening({ ...opening, open: false });

  return (
    <>
      {count > 0 && (
        <Touchable style={[styles.banner, host === 'report' && styles.aboveTotals]} onPress={open}>
          <CountBadge count={count} />
          <Text style={styles.text}>You have discrepancy stocks</Text>
          <Text style={styles.link}>UPDATE NOW</Text>
        </Touchable>
      )}
      <Modal label="Discrepancies" visible={opening.open && isFocused} animationType="slide" onBack={back}>
        <DiscrepancyStocks key={opening.key} count={count} host={host} onBack={back} />
      </Modal>
    </>
  );
}

const sheet = themedStyles((c) => ({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    gap: 10,
    paddingHorizontal: 20,
    backgroundColor: c.AVAILABLE_TXT_BG,
  },
  aboveTotals: { marginBottom: 8 },
  text: { flex: 1, ...TYPE.small, color: c.HEADER_TEXT },
  link: { ...TYPE.smallStrong, color: c.HOLDINGS_REP_DISCREPANCY_UPDATE_LB },
}));
