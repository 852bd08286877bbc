import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { configText } from '@/utils/appConfig';
import { TYPE } from '@/utils/fonts';
import { heightPer } from '@/utils/sizes';

interface RequestFailedViewProps {
  refresh: () => void;
  /** The minimum height. The view fills its parent. */
  height?: number;
}

/** Shown instead of data that couldn't be loaded. */
export function RequestFailedView({ refresh, height = heightPer(44) }: RequestFailedViewProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.view, { minHeight: height }]}>
      <Picture name="ErrorAlert" size={60} />
      <Text role="status" style={styles.text}>
        {configText(CONFIG_MESSAGES_KEY.REQUEST_FAILED, 'Request failed')}
      </Text>
      <Touchable style={styles.retry} onPress={refresh}>
        <Text style={styles.retryText}>Try Again</Text>
      </Touchable>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  view: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12 },
  text: { marginTop: 20, textAlign: 'center', ...TYPE.bodyStrong, color: c.GREY },
  retry: { padding: 15 },
  retryText: { ...TYPE.bodyStrong, color: c.INDICATOR },
}));
