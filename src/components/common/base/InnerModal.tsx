import { Modal, type ModalProps, Platform, StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { useSpoken } from '@/components/common/screen/useSpoken';

/**
 * A modal inside another one. iOS can't close both at once: it would only close the inner one, and the empty outer one
 * would block the app. So there it is a view over the whole window.
 */
export const InnerModal = Platform.OS === 'ios' ? Overlay : Modal;

function Overlay({ visible, 'aria-label': label, children }: ModalProps) {
  // The system only tells of its own modals.
  useSpoken(visible ? label : undefined, 'alert');
  return (
    visible && (
      <FullWindowOverlay>
        <View style={styles.window} onStartShouldSetResponder={keepTouch}>
          {children}
        </View>
      </FullWindowOverlay>
    )
  );
}

/** Like a modal's, no touch goes on to the sheet around it. */
const keepTouch = () => true;

const styles = StyleSheet.create({ window: { flex: 1 } });
