import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

/** A count in a circle. */
export function CountBadge({ count }: { count: string | number }) {
  return <Text style={useStyles(sheet).badge}>{count}</Text>;
}

const sheet = themedStyles((c) => ({
  badge: {
    minWidth: 22,
    paddingHorizontal: 6,
    paddingVertical: 3,
    overflow: 'hidden',
    borderRadius: 11,
    textAlign: 'center',
    ...TYPE.captionStrong,
    color: c.TOGGLE_TXT,
    backgroundColor: c.INDICATOR,
  },
}));
