import { Text } from '@/components/common/base/Text';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Tag } from '@/components/common/values/Tag';
import { TYPE } from '@/utils/fonts';
import type { SymbolRecord } from '@/utils/symbols';

export function StockName({ symObj }: { symObj: SymbolRecord }) {
  const styles = useStyles(sheet);
  return (
    <Text style={styles.symbol}>
      {symObj.symbol} <Text style={styles.exchange}>{symObj.exch}</Text>
    </Text>
  );
}

export function StatusBadge({ status }: { status?: string }) {
  const c = useTheme().colorPalette;
  const text = status?.toUpperCase();
  if (text === 'PAUSED' || text === 'PENDING')
    return <Tag text={text} color={c.PENDING_YELLOW_TXT} fill={c.DARK_YELLOW + ONE_FIFTH_OPAQUE} />;
  if (text === 'COMPLETED' || text === 'CANCELLED')
    return <Tag text={text} color={c.SIP_BLUE_TXT} fill={c.SIP_BLUE_BG} />;
  return text ? <Tag text={text} color={c.GREEN} fill={c.ACTIVEBG} /> : null;
}

/** Follows a colour's six digits. */
const ONE_FIFTH_OPAQUE = '33';

const sheet = themedStyles((c) => ({
  symbol: { ...TYPE.heading, color: c.POPUP_TEXT },
  exchange: { ...TYPE.caption, color: c.SUB_TEXT },
}));
