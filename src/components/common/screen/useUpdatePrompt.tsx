import { useCallback } from 'react';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { openAddress } from '@/platform/openAddress';
import type { VersionDetail } from '@/services/session/sessionCalls';
import { isSet } from '@/utils/flags';
import { TYPE } from '@/utils/fonts';
import { useScreen } from './useScreen';

/** Offers an update of the app. Without `onUpdate`, the prompt stays open after UPDATE too. */
export function useUpdatePrompt() {
  const { showAlertBox } = useScreen();
  return useCallback(
    (version: VersionDetail, onSkip: () => void, onUpdate?: () => void) =>
      showAlertBox({
        text: <UpdateNotice notes={version.releaseNotes} />,
        button: 'UPDATE',
        onPress: () => {
          void openAddress(version.url);
          onUpdate?.();
        },
        staysOpen: onUpdate === undefined,
        cancel: isSet(version.mandatory) ? '' : 'SKIP',
        onCancel: onSkip,
        dismissable: false,
      }),
    [showAlertBox],
  );
}

function UpdateNotice({ notes }: { notes: string }) {
  const styles = useStyles(sheet);
  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        Update Available
      </Text>
      <Text style={styles.notes}>{notes}</Text>
    </>
  );
}

const sheet = themedStyles((c) => ({
  title: { marginBottom: 12, textAlign: 'center', ...TYPE.heading, color: c.DELETE_POPUP },
  notes: { marginBottom: 8, textAlign: 'center', ...TYPE.body, color: c.SUB_TEXT },
}));
