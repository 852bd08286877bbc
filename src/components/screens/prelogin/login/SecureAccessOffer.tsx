/*
 * Asks the client whether to set up a quicker login, and continues according to the answer. The
 * tick box is kept in local state and stored only when a button is pressed. Both buttons go
 * through `answer`, which stores the choice, closes the sheet and then runs its own continuation:
 * SKIP completes the login, PROCEED opens a set-up screen.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { useBiometricWord } from '@/components/common/secureAccess/biometricWord';
import { SecureSheet } from '@/components/common/secureAccess/SecureSheet';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { completeLogin } from '@/services/session/completeLogin';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { useAppSelector } from '@/store/rootStore';
import { TYPE } from '@/utils/fonts';

/** A sheet that offers biometric or MPIN login for the next time. */
export function SecureAccessOffer() {
  const styles = useStyles(sheet);
  const sensor = useBiometricWord();
  const fpEnable = useAppSelector((state) => state.secureLoginStore.fpEnable);
  const { closePopUp } = useSheet();
  const [unwanted, setUnwanted] = useState(false);

  const answer = async (goOn: () => void) => {
    // The tick counts for SKIP and PROCEED alike. Without it nothing is written. The write is
    // awaited, so the choice is stored before the login goes on.
    if (unwanted) await updateCurrentUser(() => ({ DONT_SHOW_POPUP: true }));
    // Closed before going on, so that the sheet doesn't stay over the screen that opens next.
    closePopUp();
    goOn();
  };
  // With `fpEnable` the client gets the screen for choosing between the two; otherwise MPIN is the
  // only option, and its screen opens directly in `CREATE` mode.
  const setUp = () => (fpEnable ? goTo(SCREEN_ID.FP_OR_MPIN) : goTo(SCREEN_ID.MPIN, { type: 'CREATE' }));

  return (
    <SecureSheet
      words={`For additional security and hassle free login, we provide ${sensor} or MPIN feature which allows you to login easily until the session gets expired in a particular day.`}
    >
      <Touchable
        accessibilityRole="checkbox"
        aria-checked={unwanted}
        style={styles.choice}
        onPress={() => setUnwanted(!unwanted)}
      >
        <Icon name={unwanted ? 'CheckSelect' : 'CheckUnSelect'} size={20} color={styles.tick.color} />
        <Text style={styles.label}>Don't show this message again</Text>
      </Touchable>
      <View style={styles.buttons}>
        <Button outlined label="SKIP" style={styles.button} onPress={() => void answer(completeLogin)} />
        <Button label="PROCEED" style={styles.button} onPress={() => void answer(setUp)} />
      </View>
    </SecureSheet>
  );
}

const sheet = themedStyles((c) => ({
  choice: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 12, minHeight: 44 },
  tick: { color: c.INDICATOR },
  label: { ...TYPE.small, color: c.POPUP_TEXT },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 16 },
  button: { flex: 1 },
}));
