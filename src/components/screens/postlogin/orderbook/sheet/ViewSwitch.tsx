import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

/** Switches to the sheet's other view. */
export function ViewSwitch({ label, onPress }: { label: string; onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable style={styles.link} onPress={onPress}>
      <Text style={styles.label}>{label}</Text>
      <Icon name="FrontArrow" size={18} color={styles.label.color} />
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  link: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', minHeight: 44, marginTop: -12 },
  label: { ...TYPE.smallStrong, color: c.INDICATOR },
}));
