import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface NumPadProps {
  changePin: (digit: string) => void;
  erasePin: () => void;
}

export function NumPad({ changePin, erasePin }: NumPadProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.pad}>
      {[...'123456789'].map((digit) => (
        <DigitKey key={digit} digit={digit} onPress={changePin} />
      ))}
      <View style={styles.key} />
      <DigitKey digit="0" onPress={changePin} />
      <Touchable accessibilityLabel="Erase" activeOpacity={0.4} style={styles.key} onPress={erasePin}>
        <Icon name="KeyBack" size={28} />
      </Touchable>
    </View>
  );
}

function DigitKey({ digit, onPress }: { digit: string; onPress: (digit: string) => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable activeOpacity={0.4} style={styles.key} onPress={() => onPress(digit)}>
      <Text style={styles.digit}>{digit}</Text>
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  pad: { flexDirection: 'row', flexWrap: 'wrap' },
  key: { width: '33.33%', height: 68, alignItems: 'center', justifyContent: 'center' },
  digit: { ...TYPE.display, color: c.HEADER_TEXT },
}));
