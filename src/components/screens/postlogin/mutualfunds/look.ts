import type { TextStyle } from 'react-native';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { colorVal } from '@/constants/colors';
import { TYPE } from '@/utils/fonts';

/** These screens are dark in both themes. */
export const DARK = colorVal();

const sheet = themedStyles(() => ({
  fundName: { ...TYPE.figure, color: DARK.HEADER_TEXT },
  heading: { ...TYPE.heading, color: DARK.HEADER_TEXT },
  strong: { ...TYPE.bodyStrong, color: DARK.HEADER_TEXT },
  name: { ...TYPE.item, color: DARK.HEADER_TEXT },
  plain: { ...TYPE.small, color: DARK.HEADER_TEXT },
  quiet: { ...TYPE.small, color: DARK.SUB_TEXT },
  label: { ...TYPE.caption, color: DARK.SUB_TEXT },
  link: { ...TYPE.smallStrong, color: DARK.INDICATOR },

  block: { gap: 12, paddingHorizontal: '5%', paddingVertical: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  spread: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  lines: { flex: 1, gap: 4 },
  fill: { flex: 1 },
  half: { width: '45%' },
  iconButton: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
}));

export const useLook = () => useStyles(sheet);

const PAYMENT_COLOURS: Record<string, string> = {
  SUCCESS: DARK.GREEN,
  FAILED: DARK.RED_TEXT,
  DUE: DARK.INDICATOR,
};

export function paymentStatusText(status: string): TextStyle | undefined {
  const color = PAYMENT_COLOURS[status];
  return color === undefined ? undefined : { color };
}
