import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE, WEIGHT } from '@/utils/fonts';

export function DeletionQuestion({ name, symbolCount }: { name: string; symbolCount: number }) {
  const styles = useStyles(sheet);
  return (
    <Text style={styles.question}>
      {'Are you sure you want to delete\n'}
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
