import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { TYPE } from '@/utils/fonts';
import { moderateScale } from '@/utils/sizes';
import { LeaveButton, type LeaveButtonProps } from './LeaveButton';

interface NavigationHeaderProps extends LeaveButtonProps {
  title?: string;
  /** Under the title. */
  subtitle?: ReactNode;
  /** A text button at the right end. */
  action?: { label: string; onPress: () => void; disabled?: boolean };
  disableBorder?: boolean;
  /** Leaves more space above and below the title. */
  spacious?: boolean;
  /** Transparent, for a header over a picture. */
  seeThrough?: boolean;
  /** Between the title and the action. */
  children?: ReactNode;
}

export function NavigationHeader(props: NavigationHeaderProps) {
  const { title, subtitle, leave, onLeave, action, disableBorder, spacious, seeThrough, children } = props;
  const styles = useStyles(sheet);
  const { top } = useSafeAreaInsets();
  return (
    <View
      style={[
        styles.bar,
        { paddingTop: top },
        !disableBorder && styles.border,
        seeThrough && styles.seeThrough,
      ]}
    >
      <View style={styles.row}>
        <LeaveButton leave={leave} onLeave={onLeave} />
        <View style={[styles.titles, spacious && styles.spacious]}>
          <FittedText accessibilityRole="header" style={styles.title}>
            {title}
          </FittedText>
          {subtitle}
        </View>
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
  seeThrough: { backgroundColor: 'transparent', borderBottomWidth: 0 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56, width: '90%', alignSelf: 'center' },
  titles: { flex: 1, marginLeft: 4 },
  spacious: { paddingVertical: moderateScale(20) },
  title: { ...TYPE.heading, color: c.HEADER_TEXT },
  action: { height: 44, justifyContent: 'center', paddingLeft: 16 },
  actionText: { ...TYPE.item, color: c.INDICATOR },
  disabled: { opacity: 0.4 },
}));
