import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface ShareSheetProps {
  asOn: string | undefined;
  onEmail: () => void;
  onDownload: () => void;
}

export function ShareSheet({ asOn = '', onEmail, onDownload }: ShareSheetProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.content}>
      <Text style={styles.date}>Report as on {asOn}</Text>
      <Touchable style={styles.action} onPress={onEmail}>
        <Text style={styles.label}>SEND EMAIL</Text>
      </Touchable>
      <Touchable style={[styles.action, styles.line]} onPress={onDownload}>
        <Text style={styles.label}>DOWNLOAD</Text>
      </Touchable>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  content: { width: '90%', alignSelf: 'center' },
  date: { paddingVertical: 8, textAlign: 'center', ...TYPE.small, color: c.FA_SUBTXT },
  action: { height: 56, alignItems: 'center', justifyContent: 'center' },
  line: { borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  label: { ...TYPE.bodyStrong, color: c.INDICATOR },
}));
