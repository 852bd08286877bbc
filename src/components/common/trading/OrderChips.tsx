import { useTheme } from '@/components/common/theme/ThemeContext';
import { Tag } from '@/components/common/values/Tag';
import type { COLORS } from '@/constants/colors';

type Colour = keyof typeof COLORS.LIGHT;

const STATUS_COLOURS = new Map<string, readonly [background: Colour, text: Colour]>([
  ['PENDING', ['ORDER_PENDING_BG', 'PENDINGTXT']],
  ['EXECUTED', ['ORDER_EXECUTED_BG', 'EXECUTED_TEXT_NEW']],
  ['CANCELLED', ['ORDER_CANCELLED_BG', 'CANCELLEDTXT']],
  ['REJECTED', ['ORDER_REASON', 'REJECTED_TEXT']],
  ['InTransit', ['ORDER_CANCELLED_BG', 'DARK_SILVER']],
]);

export function StatusChip({ status }: { status: string | undefined }) {
  const c = useTheme().colorPalette;
  if (!status) return null;
  const [background, text] = STATUS_COLOURS.get(status) ?? ['GREYCONTAINER', 'HEADER_TEXT'];
  return <Tag text={status} color={c[text]} fill={c[background]} />;
}

export function SideChip({ side }: { side: string }) {
  const c = useTheme().colorPalette;
  const color = side === 'BUY' ? c.ORDERACTIONGREENTXT : c.ORDERACTIONREDTXT;
  return <Tag text={side} color={color} fill={c.GREYCONTAINER} borderColor={c.SEPERATOR_LINE} />;
}
