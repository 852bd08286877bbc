import { type ReactNode, useState } from 'react';
import { type ScrollViewProps, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FieldScroll, OnKeyboard } from './keyboardViews';

interface FormProps extends ScrollViewProps {
  /** Stands at the foot of the screen, clear of the phone's own bar, and on the keyboard while that is up. */
  foot?: ReactNode;
}

/** Leaves a field's error, which stands below it, in sight. */
const BELOW_FIELD = 56;

/** Fields that scroll and fill the rest of a screen. The keyboard covers neither the one in focus nor the foot. */
export function Form({ foot, ...scroll }: FormProps) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const [footHeight, setFootHeight] = useState(0);
  return (
    <>
      <FieldScroll
        keyboardShouldPersistTaps="handled"
        clearance={BELOW_FIELD + (foot ? footHeight : 0)}
        {...scroll}
      />
      {foot ? (
        <OnKeyboard sink={bottom} style={[styles.foot, { paddingBottom: bottom }]}>
          <View onLayout={({ nativeEvent }) => setFootHeight(nativeEvent.layout.height)}>{foot}</View>
        </OnKeyboard>
      ) : null}
    </>
  );
}

const sheet = themedStyles((c) => ({ foot: { backgroundColor: c.BG_COLOR } }));
