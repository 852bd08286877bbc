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

/** The opacity of the word in the dark theme, 70 %, as the end of a colour. */
const PALE = 'B3';

export function StatusChip({ status }: { status: string | undefined }) {
  const { colorPalette: c, theme } = useTheme();
  if (!status) return null;
  const [background, text] = STATUS_COLOURS.get(status) ?? ['GREYCONTAINER', 'HEADER_TEXT'];
  const color = theme === 'dark' ? c[text] + PALE : c[text];
  return <Tag text={status} color={color} fill={c[background]} />;
}

export function SideChip({ side, green = 'GREEN' }: { side: string; green?: Colour }) {
  const c = useTheme().colorPalette;
  const color = c[side === 'BUY' ? green : 'ORDERACTIONREDTXT'];
  return <Tag text={side} color={color} fill={c.GREYCONTAINER} borderColor={c.SEPERATOR_LINE} />;
}
