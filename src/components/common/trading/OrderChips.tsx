import { Text } from '@/components/common/base/Text';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import type { COLORS } from '@/constants/colors';
import { TYPE } from '@/constants/fonts';

type Colour = keyof typeof COLORS.LIGHT;

const STATUS_COLOURS = new Map<string, readonly [background: Colour, text: Colour]>([
  ['PENDING', ['ORDER_PENDING_BG', 'PENDINGTXT']],
  ['EXECUTED', ['ORDER_EXECUTED_BG', 'EXECUTED_TEXT_NEW']],
  ['CANCELLED', ['ORDER_CANCELLED_BG', 'CANCELLEDTXT']],
  ['REJECTED', ['ORDER_REASON', 'REJECTED_TEXT']],
  ['InTransit', ['ORDER_CANCELLED_BG', 'DARK_SILVER']],
]);

export function StatusChip({ status }: { status: string | undefined }) {
  const styles = useStyles(sheet);
  const { colorPalette } = useTheme();
  if (!status) return null;
  const [background, text] = STATUS_COLOURS.get(status) ?? ['GREYCONTAINER', 'HEADER_TEXT'];
  const backgroundColor = colorPalette[background];
  return (
    <Text style={[styles.chip, { backgroundColor, borderColor: backgroundColor, color: colorPalette[text] }]}>
      {status}
    </Text>
  );
}

export function SideChip({ side }: { side: string }) {
  const styles = useStyles(sheet);
  return <Text style={[styles.chip, side === 'BUY' ? styles.buy : styles.sell]}>{side}</Text>;
}

const sheet = themedStyles((c) => ({
  chip: {
    ...TYPE.tag,
    paddingVertical: 2,
    paddingHorizontal: 7,
    borderWidth: 1,
    borderRadius: 4,
    overflow: 'hidden',
    borderColor: c.SEPERATOR_LINE,
    backgroundColor: c.GREYCONTAINER,
  },
  buy: { color: c.ORDERACTIONGREENTXT },
  sell: { color: c.ORDERACTIONREDTXT },
}));
