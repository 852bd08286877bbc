import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface TextLinkProps {
  label: string;
  onPress: () => void;
  /** Red, for repeating what has just failed. */
  alarming?: boolean;
}

export function TextLink({ label, onPress, alarming }: TextLinkProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable style={styles.link} onPress={onPress}>
      <Text style={[styles.label, alarming && styles.alarming]}>{label}</Text>
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  link: { minHeight: 44, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12 },
  label: { ...TYPE.item, color: c.INDICATOR },
  alarming: { color: c.TEXT_ERROR },
}));
