import { useRef } from 'react';
import { Animated, View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { copyText } from '@/platform/clipboard';
import { TYPE } from '@/utils/fonts';

/** The opacity of a "Copied" label, and the function that shows it for a moment. */
export function useCopiedLabel() {
  const opacity = useRef(new Animated.Value(0)).current;
  const duration = useReducedMotion() ? 0 : 1000;
  const play = () => {
    const fade = (toValue: number, delay = 0) =>
      Animated.timing(opacity, { toValue, delay, duration, useNativeDriver: false });
    // Also stops a running animation.
    opacity.setValue(0);
    Animated.sequence([fade(1), fade(0, 2000)]).start();
  };
  return { opacity, play };
}

export function CopiedLabel({ opacity, top }: { opacity: Animated.Value; top: number }) {
  const styles = useStyles(sheet);
  return (
    <Animated.View aria-hidden style={[styles.copied, { opacity, top }]}>
      <Text style={styles.copiedText}>Copied</Text>
    </Animated.View>
  );
}

interface CopyValueProps {
  name: string;
  value: string | undefined;
  onCopied: () => void;
}

/** A value with a button that puts it on the clipboard. */
export function CopyValue({ name, value, onCopied }: CopyValueProps) {
  const styles = useStyles(sheet);
  const copy = async () => {
    if (value && (await copyText(value))) onCopied();
  };
  return (
    <View style={styles.row}>
      <Text selectable style={styles.value}>
        {value}
      </Text>
      <Touchable accessibilityLabel={`Copy ${name}`} style={styles.button} onPress={copy}>
        <Picture name="Copy" size={18} />
      </Touchable>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  row: { flexDirection: 'row', alignItems: 'center' },
  value: { flex: 1, ...TYPE.item, color: c.HEADER_TEXT },
  button: { width: 44, height: 44, marginRight: -12, alignItems: 'center', justifyContent: 'center' },
  copied: {
    position: 'absolute',
    right: 28,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: c.INFORMATION_TOAST_COLOR,
    pointerEvents: 'none',
  },
  copiedText: { ...TYPE.tag, color: c.TOAST_MSG },
}));
