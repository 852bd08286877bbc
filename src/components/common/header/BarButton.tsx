import { View } from 'react-native';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture, type PictureName } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';

interface BarButtonProps {
  label: string;
  picture: PictureName;
  /** Marks the button as active, such as a filter. */
  dot?: boolean;
  /** Undefined while it has nothing to open. */
  onPress: (() => void) | undefined;
}

/** An icon button in the bar above a list. */
export function BarButton({ label, picture, dot, onPress }: BarButtonProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityLabel={dot ? `${label}, active` : label}
      disabled={!onPress}
      style={styles.button}
      onPress={onPress}
    >
      <Picture name={picture} size={20} />
      {dot && <View style={styles.dot} />}
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  dot: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: c.RED_BOX_2,
  },
}));
