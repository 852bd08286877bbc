import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import type { SymbolRecord } from '@/utils/symbols';

export function StockName({ symObj }: { symObj: SymbolRecord }) {
  const styles = useStyles(sheet);
  return (
    <Text style={styles.symbol}>
      {symObj.symbol} <Text style={styles.exchange}>{symObj.exch}</Text>
    </Text>
  );
}

export function StatusBadge({ status = '' }: { status?: string }) {
  const styles = useStyles(sheet);
  const text = status.toUpperCase();
  const waits = text === 'PAUSED' || text === 'PENDING';
  const ended = text === 'COMPLETED' || text === 'CANCELLED';
  return text ? (
    <Text style={[styles.badge, waits && styles.waits, ended && styles.ended]}>{text}</Text>
  ) : null;
}

/** Follows a colour's six digits. */
const ONE_FIFTH_OPAQUE = '33';

const sheet = themedStyles((c) => ({
  symbol: { ...TYPE.heading, color: c.POPUP_TEXT },
  exchange: { ...TYPE.caption, color: c.SUB_TEXT },
  badge: {
    paddingVertical: 3,
    paddingHorizontal: 8,
    borderRadius: 4,
    overflow: 'hidden',
    ...TYPE.tag,
    color: c.GREEN,
    backgroundColor: c.ACTIVEBG,
  },
  waits: { color: c.PENDING_YELLOW_TXT, backgroundColor: c.DARK_YELLOW + ONE_FIFTH_OPAQUE },
  ended: { color: c.SIP_BLUE_TXT, backgroundColor: c.SIP_BLUE_BG },
}));
