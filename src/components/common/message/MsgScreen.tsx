import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Modal } from '@/components/common/base/Modal';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface MsgScreenProps {
  visible: boolean;
  /** An icon instead of the heading. */
  fontVal?: ReactNode;
  heading?: string;
  message1: string;
  message2?: string;
  buttonMsg: string;
  buttonPress: () => void;
}

/** A full-screen message that something is done. Only its button closes it. */
export function MsgScreen(props: MsgScreenProps) {
  const { visible, fontVal, heading, message1, message2, buttonMsg, buttonPress } = props;
  const styles = useStyles(sheet);
  return (
    <Modal label="Message" visible={visible} animationType="fade" onBack={() => {}}>
      <View style={styles.page}>
        <View style={styles.upper}>
          {fontVal ?? (
            <Text accessibilityRole="header" style={styles.heading}>
              {heading}
            </Text>
          )}
          <Text style={styles.message}>{message1}</Text>
          <Text style={[styles.message, styles.highlighted]}>{message2}</Text>
        </View>
        <View style={styles.lower}>
          <Button label={buttonMsg} onPress={buttonPress} />
        </View>
      </View>
    </Modal>
  );
}

const sheet = themedStyles((c) => ({
  page: { flex: 1, alignItems: 'center', backgroundColor: c.BG_COLOR },
  upper: { flex: 6, width: '70%', alignItems: 'center', justifyContent: 'center', gap: 16 },
  heading: { textAlign: 'center', ...TYPE.headline, color: c.LOGINID_HEADTXT },
  message: { textAlign: 'center', ...TYPE.body, color: c.FA_SUBTXT },
  highlighted: { color: c.VIVD_BLUE },
  lower: { flex: 5, width: '90%' },
}));
