import { StyleSheet } from 'react-native';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { ignoresBack } from '@/services/api/writeLocks';

export interface LeaveButtonProps {
  /** An arrow for one step back, a cross for leaving. */
  leave?: 'back' | 'close';
  onLeave: () => void;
}

/** The back or close button at the top left of a screen. */
export function LeaveButton({ leave = 'back', onLeave }: LeaveButtonProps) {
  const back = leave === 'back';
  return (
    <Touchable
      accessibilityLabel={back ? 'Back' : 'Close'}
      style={styles.button}
      onPress={() => ignoresBack() || onLeave()}
    >
      <Icon name={back ? 'ArrowBackNavigation' : 'CloseBackNavigation'} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, marginLeft: -10, alignItems: 'center', justifyContent: 'center' },
});
