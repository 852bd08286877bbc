import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface SectionProps {
  title: string;
  onSeeAll: () => void;
  children: ReactNode;
}

/** A section of a markets page, with a title and a button that opens its full screen. */
export function Section({ title, onSeeAll, children }: SectionProps) {
  const styles = useStyles(sheet);
  return (
    <View role="group" accessibilityLabel={title} style={styles.section}>
      <View style={styles.header}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <SeeAll onPress={onSeeAll} />
      </View>
      {children}
    </View>
  );
}

export function SeeAll({ text = 'See All', onPress }: { text?: string; onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable style={styles.link} onPress={onPress}>
      <Text style={styles.linkText}>{text}</Text>
      <Icon name="FrontArrow" size={16} color={styles.linkText.color} />
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  section: { paddingTop: 6, paddingBottom: 16, borderTopWidth: 8, borderColor: c.HORIZONTAL_LINE },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: '5%',
  },
  title: { ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    minHeight: 44,
    paddingLeft: 8,
    marginRight: -4,
  },
  linkText: { ...TYPE.smallStrong, color: c.SEE_ALL },
}));
