import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture, type PictureName } from '@/components/common/icons';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

export interface AdvanceOption {
  icon: PictureName;
  label: string;
  onPress: () => void;
}

export function AdvanceOptionPopup({ options }: { options: readonly AdvanceOption[] }) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  return (
    <View style={styles.content}>
      <Text accessibilityRole="header" style={styles.title}>
        Advance Options
      </Text>
      {options.map(({ icon, label, onPress }, index) => (
        <Touchable
          key={label}
          style={[styles.row, index > 0 && styles.line]}
          onPress={() => {
            closePopUp();
            onPress();
          }}
        >
          <Picture name={icon} size={20} />
          <Text style={styles.label}>{label}</Text>
        </Touchable>
      ))}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  content: { width: '90%', alignSelf: 'center', paddingBottom: 8 },
  title: { paddingVertical: 12, ...TYPE.heading, color: c.HEADER_TEXT },
  row: { height: 54, flexDirection: 'row', alignItems: 'center', gap: 14 },
  line: { borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  label: { ...TYPE.body, color: c.POPUP_TEXT },
}));
