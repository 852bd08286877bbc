import { type ReactNode, type Ref, useState } from 'react';
import { type ScrollView, type ScrollViewProps, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFooterLayout } from '@/components/common/screen/useFooterLayout';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FieldScroll, OnKeyboard } from './keyboardViews';

export type FormScroller = Pick<ScrollView, 'scrollTo' | 'scrollToEnd'>;

interface FormProps extends ScrollViewProps {
  /** Stands at the bottom of the screen, clear of the phone's own bar, and on the keyboard while that is up. */
  footer?: ReactNode;
  /** Of a `FormFooter` that several forms share, as the pages of tabs do. */
  footerHeight?: number;
  ref?: Ref<FormScroller>;
}

/** Leaves a field's error, which stands below it, in sight. */
const BELOW_FIELD = 56;

/** Fields that scroll and fill the rest of a screen. The keyboard covers neither the one in focus nor the footer. */
export function Form({ footer, footerHeight = 0, ...scroll }: FormProps) {
  const [ownFooterHeight, setOwnFooterHeight] = useState(0);
  return (
    <>
      <FieldScroll
        keyboardShouldPersistTaps="handled"
        clearance={BELOW_FIELD + (footer ? ownFooterHeight : footerHeight)}
        {...scroll}
      />
      {footer ? <FormFooter onHeight={setOwnFooterHeight}>{footer}</FormFooter> : null}
    </>
  );
}

export function FormFooter({
  children,
  onHeight,
}: {
  children: ReactNode;
  onHeight?: (height: number) => void;
}) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const onLayout = useFooterLayout();
  return (
    <OnKeyboard onLayout={onLayout} sink={bottom} style={[styles.footer, { paddingBottom: bottom }]}>
      <View onLayout={({ nativeEvent }) => onHeight?.(nativeEvent.layout.height)}>{children}</View>
    </OnKeyboard>
  );
}

const sheet = themedStyles((c) => ({ footer: { backgroundColor: c.BG_COLOR } }));
