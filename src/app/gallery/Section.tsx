import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FONT_FAMILY } from '@/constants/fonts';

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

const sheet = themedStyles((c) => ({
  section: { paddingVertical: 24, gap: 16, borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  title: { fontFamily: FONT_FAMILY.AN_DEMIBOLD, fontSize: 18, lineHeight: 24, color: c.HEADER_TEXT },
}));
