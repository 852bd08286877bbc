import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { CONSTANT_VALUES } from '@/constants/values';

export function StatusBadge({ enabled }: { enabled: boolean }) {
  const styles = useStyles(sheet);
  return (
    <Text style={[styles.badge, enabled ? styles.enabled : styles.disabled]}>
      {enabled ? CONSTANT_VALUES.ENABLE : CONSTANT_VALUES.DISABLE}
    </Text>
  );
}

const sheet = themedStyles((c) => ({
  badge: { paddingVertical: 4, paddingHorizontal: 8, borderRadius: 5, overflow: 'hidden', ...TYPE.tag },
  enabled: { color: c.GREEN_TXT, backgroundColor: c.GREEN_BG },
  disabled: { color: c.TEXT_ERROR, backgroundColor: c.RED_BG },
}));
