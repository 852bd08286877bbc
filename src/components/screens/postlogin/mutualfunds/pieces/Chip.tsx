import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { DARK, useLook } from '../look';

interface ChipProps {
  text: string;
  /** For screen readers, if the text is only a symbol. */
  label?: string;
  active?: boolean;
  onPress?: () => void;
  /** Adds a remove button. The rest of the chip can't be pressed then. */
  onDelete?: () => void;
}

export function Chip({ text, label, active, onPress, onDelete }: ChipProps) {
  const look = useLook();
  const box = [styles.chip, active && styles.active];
  const word = <Text style={look.plain}>{text}</Text>;
  if (!onDelete) {
    return (
      <Touchable
        accessibilityLabel={label}
        accessibilityState={{ selected: active }}
        hitSlop={4}
        style={box}
        onPress={onPress}
      >
        {word}
      </Touchable>
    );
  }
  return (
    <View style={box}>
      {word}
      <Touchable accessibilityLabel={`Remove ${text}`} hitSlop={4} style={styles.cross} onPress={onDelete}>
        <Icon name="Close" size={16} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 36,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: DARK.LIGHT_BLACK_3,
  },
  active: { borderColor: DARK.INDICATOR },
  cross: { width: 34, height: 34, marginRight: -12, alignItems: 'center', justifyContent: 'center' },
});
