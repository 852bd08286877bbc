import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import type { SymbolRecord } from '@/utils/symbols';

/** For sections that fail without a message, and keep their old data. */
export const quietly = () => {};

/** For sections that load by themselves, and wait for their turn. */
export interface LoadingSection {
  symbol: SymbolRecord;
  /** Also called after a failure. */
  onLoaded: () => void;
}

interface SectionProps {
  title: string;
  onSeeAll?: () => void;
  children: ReactNode;
}

export function Section({ title, onSeeAll, children }: SectionProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {onSeeAll && (
          <Touchable accessibilityLabel={`See All ${title}`} style={styles.link} onPress={onSeeAll}>
            <Text style={styles.linkText}>See All </Text>
            <Icon name="FrontArrow" size={16} color={styles.linkText.color} />
          </Touchable>
        )}
      </View>
      {children}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  section: { paddingTop: 4, paddingBottom: 16, borderTopWidth: 6, borderColor: c.HORIZONTAL_LINE },
  head: { height: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: '5%' },
  title: { flex: 1, ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  link: { height: 44, flexDirection: 'row', alignItems: 'center' },
  linkText: { ...TYPE.smallStrong, color: c.INDICATOR },
}));
