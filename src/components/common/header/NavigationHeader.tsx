import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FONT_FAMILY } from '@/constants/fonts';

interface NavigationHeaderProps {
  title?: string;
  /** An arrow for one step back, a cross for leaving. */
  leave?: 'back' | 'close';
  onLeave: () => void;
  /** A text action at the right end. */
  action?: { label: string; onPress: () => void; disabled?: boolean };
  disableBorder?: boolean;
  children?: ReactNode;
}

export function NavigationHeader(props: NavigationHeaderProps) {
  const { title, leave = 'back', onLeave, action, disableBorder, children } = props;
  const styles = useStyles(sheet);
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingTop: top }, !disableBorder && styles.border]}>
      <View style={styles.row}>
        <Touchable
          accessibilityLabel={leave === 'back' ? 'Back' : 'Close'}
          style={styles.leave}
          onPress={onLeave}
        >
          <Icon name={leave === 'back' ? 'BackArrow' : 'Close'} size={24} color={styles.icon.color} />
        </Touchable>
        <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {children}
        {action && (
          <Touchable disabled={action.disabled} style={styles.action} onPress={action.onPress}>
            <Text style={[styles.actionText, action.disabled && styles.disabled]}>{action.label}</Text>
          </Touchable>
        )}
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  bar: { width: '100%', backgroundColor: c.HEADER },
  border: { borderBottomWidth: 1, borderColor: c.HEADER_BORDER },
  row: { flexDirection: 'row', alignItems: 'center', height: 56, width: '90%', alignSelf: 'center' },
  leave: { width: 44, height: 44, marginLeft: -15, alignItems: 'center', justifyContent: 'center' },
  icon: { color: c.BACKARROW },
  title: {
    flex: 1,
    marginLeft: 4,
    fontFamily: FONT_FAMILY.AN_DEMIBOLD,
    fontSize: 18,
    lineHeight: 24,
    color: c.HEADER_TEXT,
  },
  action: { height: 44, justifyContent: 'center', paddingLeft: 16 },
  actionText: { fontFamily: FONT_FAMILY.ALS_65, fontSize: 15, color: c.INDICATOR },
  disabled: { opacity: 0.4 },
}));
