/*
 * Shows what its caller passes in and holds no state: a press on the button only calls `onPress`,
 * so closing the sheet and opening the next screen are left to the caller, as `usePasswordLogin`
 * does.
 */
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface LockedAccountSheetProps {
  title: string;
  remark: string;
  button: string;
  onPress: () => void;
}

/** A sheet for a blocked account or an expired password, with a button to set a new password. */
export function LockedAccountSheet({ title, remark, button, onPress }: LockedAccountSheetProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.content}>
      <View style={styles.heading}>
        <Icon name="AccountBlock" size={24} color={styles.sign.color} />
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      </View>
      <Text style={styles.remark}>{remark}</Text>
      <Button label={button} onPress={onPress} />
    </View>
  );
}

/**
 * `sign` styles no view: it carries the theme's colour to the icon, which takes a `color` prop.
 * `flex: 1` on the title gives it the width beside the icon, so a long one wraps instead of
 * running off the row.
 */
const sheet = themedStyles((c) => ({
  content: { width: '90%', alignSelf: 'center', paddingTop: 8, paddingBottom: 24, gap: 16 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  sign: { color: c.DARK_YELLOW },
  title: { flex: 1, ...TYPE.heading, color: c.POPUP_TEXT },
  remark: { marginBottom: 8, ...TYPE.body, color: c.SUB_TEXT },
}));
