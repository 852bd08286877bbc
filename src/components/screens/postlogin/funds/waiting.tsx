import { useCallback, useEffect, useRef, useState } from 'react';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';

/** Milliseconds for which a button is hidden, because the message about its failure is shown there. */
export const BUTTON_AWAY = 3000;

/** A flag that is reset after some milliseconds. */
export function useBriefly(time: number): [raised: boolean, raise: () => void] {
  const [raised, setRaised] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const raise = useCallback(() => {
    setRaised(true);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setRaised(false), time);
  }, [time]);
  return [raised, raise];
}

/** "Try Again" inside a form whose data couldn't be loaded. */
export function RetryLine({ what, onRetry }: { what: string; onRetry: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable style={styles.line} onPress={onRetry}>
      <Text style={styles.text}>
        {what} could not be loaded. <Text style={styles.retry}>Try Again</Text>
      </Text>
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  line: { minHeight: 44, justifyContent: 'center' },
  text: { textAlign: 'center', ...TYPE.small, color: c.SUB_TEXT },
  retry: { ...TYPE.smallStrong, color: c.INDICATOR },
}));
