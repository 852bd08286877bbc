import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useSpoken } from '@/components/common/screen/useSpoken';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

/** "Try Again" where there is something else to see. */
export function RetryLine({ text, onRetry }: { text: string; onRetry: () => void }) {
  const styles = useStyles(sheet);
  useSpoken(`${text} Try Again`, 'status');
  return (
    <View role="status">
      <Touchable style={styles.line} onPress={onRetry}>
        <Text style={styles.text}>
          {text} <Text style={styles.retry}>Try Again</Text>
        </Text>
      </Touchable>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  line: { minHeight: 44, justifyContent: 'center' },
  text: { textAlign: 'center', ...TYPE.small, color: c.SUB_TEXT },
  retry: { ...TYPE.smallStrong, color: c.INDICATOR },
}));
