import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE, WEIGHT } from '@/utils/fonts';

export function DeletionQuestion({ name, symbolCount }: { name: string; symbolCount: number }) {
  const styles = useStyles(sheet);
  return (
    <Text style={styles.question}>
      {'Are\u00a0you\u00a0sure\u00a0you\u00a0want\u00a0to\u00a0delete\u00a0\n\u00a0'}
      <Text style={styles.name}>{name}</Text>{' '}
      <Text style={styles.count}>{`(${symbolCount}\u00a0symbols)?`}</Text>
    </Text>
  );
}

const sheet = themedStyles((c) => ({
  question: { textAlign: 'center', ...TYPE.message, color: c.DELETE_POPUP },
  name: { ...WEIGHT.bold },
  count: { ...TYPE.small },
}));
