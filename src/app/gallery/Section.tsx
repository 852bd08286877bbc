import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

export function Section({ title, children }: { title: string; children: ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  );
}

/** Small buttons side by side, by their labels. */
export function Choices({ actions }: { actions: Record<string, () => void> }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.choices}>
      {Object.entries(actions).map(([label, onPress]) => (
        <Button key={label} outlined label={label} style={styles.choice} onPress={onPress} />
      ))}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  section: { paddingVertical: 24, gap: 16, borderBottomWidth: 1, borderColor: c.SEPERATOR_LINE },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  choice: { minHeight: 44, paddingHorizontal: 12 },
  title: { ...TYPE.heading, color: c.HEADER_TEXT },
}));
