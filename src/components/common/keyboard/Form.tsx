import { type ReactNode, type Ref, useState } from 'react';
import { type ScrollView, type ScrollViewProps, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { UnfoldingPage } from '@/components/common/motion/UnfoldingPage';
import { useFooterLayout } from '@/components/common/screen/useFooterLayout';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FieldScroll, OnKeyboard } from './keyboardViews';

export type FormScroller = Pick<ScrollView, 'scrollTo' | 'scrollToEnd'>;

interface FormProps extends ScrollViewProps {
  /** Shown at the bottom of the screen, or above the open keyboard. */
  footer?: ReactNode;
  /** The height of a `FormFooter` outside this form, which several tabs share. */
  footerHeight?: number;
  ref?: Ref<FormScroller>;
}

/** A form that scrolls and fills the rest of the screen. The keyboard never covers the focused field or the footer. */
export function Form({ footer, footerHeight = 0, children, ...scroll }: FormProps) {
  const [ownFooterHeight, setOwnFooterHeight] = useState(0);
  return (
    <>
      <FieldScroll footerHeight={footer ? ownFooterHeight : footerHeight} {...scroll}>
        <UnfoldingPage>{children}</UnfoldingPage>
      </FieldScroll>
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
