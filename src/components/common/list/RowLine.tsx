import { View } from 'react-native';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';

/** The divider between two rows. */
export function RowLine() {
  return <View style={useStyles(sheet).line} />;
}

const sheet = themedStyles((c) => ({ line: { height: 1, backgroundColor: c.HEADER_BORDER } }));
