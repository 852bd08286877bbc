import { type ReactNode, type Ref, useState } from 'react';
import { type ScrollView, type ScrollViewProps, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFoot } from '@/components/common/screen/useFoot';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FieldScroll, OnKeyboard } from './keyboardViews';

export type FormScroller = Pick<ScrollView, 'scrollTo' | 'scrollToEnd'>;

interface FormProps extends ScrollViewProps {
  /** Stands at the foot of the screen, clear of the phone's own bar, and on the keyboard while that is up. */
  foot?: ReactNode;
  /** Of a `FormFoot` that several forms share, as the pages of tabs do. */
  footHeight?: number;
  ref?: Ref<FormScroller>;
}

/** Leaves a field's error, which stands below it, in sight. */
const BELOW_FIELD = 56;

/** Fields that scroll and fill the rest of a screen. The keyboard covers neither the one in focus nor the foot. */
export function Form({ foot, footHeight = 0, ...scroll }: FormProps) {
  const [ownFootHeight, setOwnFootHeight] = useState(0);
  return (
    <>
      <FieldScroll
        keyboardShouldPersistTaps="handled"
        clearance={BELOW_FIELD + (foot ? ownFootHeight : footHeight)}
        {...scroll}
      />
      {foot ? <FormFoot onHeight={setOwnFootHeight}>{foot}</FormFoot> : null}
    </>
  );
}

export function FormFoot({
  children,
  onHeight,
}: {
  children: ReactNode;
  onHeight?: (height: number) => void;
}) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const onLayout = useFoot();
  return (
    <OnKeyboard onLayout={onLayout} sink={bottom} style={[styles.foot, { paddingBottom: bottom }]}>
      <View onLayout={({ nativeEvent }) => onHeight?.(nativeEvent.layout.height)}>{children}</View>
    </OnKeyboard>
  );
}

const sheet = themedStyles((c) => ({ foot: { backgroundColor: c.BG_COLOR } }));
