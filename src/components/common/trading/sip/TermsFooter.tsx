import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface TermsFooterProps {
  /** The sentence by which the client accepts the terms. */
  terms: ReactNode;
  label: string;
  disabled?: boolean;
  onPress: () => void;
}

/** The footer of a form whose button accepts the broker's terms. The tick is a mark, not a control. */
export function TermsFooter({ terms, ...button }: TermsFooterProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.footer}>
      <View style={styles.terms}>
        <Icon name="CheckSelect" size={20} color={styles.tick.color} />
        <Text style={styles.sentence}>{terms}</Text>
      </View>
      <Button {...button} />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  footer: { gap: 12, paddingVertical: 12, paddingHorizontal: 20 },
  terms: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  tick: { color: c.INDICATOR },
  sentence: { flex: 1, ...TYPE.caption, color: c.SUB_TEXT },
}));
