import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface SecureSheetProps {
  words: string;
  /** The buttons. */
  children: ReactNode;
}

/** The common layout of the sheets about secure login. */
export function SecureSheet({ words, children }: SecureSheetProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.content}>
      <View style={styles.head}>
        <Icon name="Secure" size={60} color={styles.shield.color} />
        <Text accessibilityRole="header" style={styles.heading}>
          Drelm Secure
        </Text>
      </View>
      <Text style={styles.words}>{words}</Text>
      {children}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  content: { paddingTop: 8, paddingBottom: 24, paddingHorizontal: '5%' },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  shield: { color: c.INDICATOR },
  heading: { ...TYPE.figure, color: c.POPUP_TEXT },
  words: { marginVertical: 24, textAlign: 'center', ...TYPE.body, color: c.FA_SUBTXT },
}));
