import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Icon, type IconName } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface EmptyViewProps {
  text?: string;
  heading?: string;
  icon?: IconName;
  /** Buttons or links below the text. */
  children?: ReactNode;
}

export function EmptyView({ text, heading, icon = 'EmptyOrders', children }: EmptyViewProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.view}>
      <Icon name={icon} size={120} color={styles.icon.color} />
      {heading && <Text style={styles.heading}>{heading}</Text>}
      {text ? (
        <Text role="status" style={styles.text}>
          {text}
        </Text>
      ) : null}
      {children}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  view: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, paddingHorizontal: 32 },
  icon: { color: c.EMPTY_ICON_COLOR },
  heading: { ...TYPE.heading, color: c.HEADER_TEXT },
  text: { textAlign: 'center', ...TYPE.small, color: c.SUB_TEXT },
}));
