import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { LeaveButton } from '@/components/common/header/LeaveButton';
import { Form } from '@/components/common/keyboard/Form';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { useBackKey } from './useBackKey';

interface StepPageProps {
  heading: string;
  text?: ReactNode;
  /** Lines reserved for a text that changes, so that nothing below it moves. */
  textLines?: number;
  /** An arrow for one step back, a cross for leaving. */
  leave?: 'back' | 'close';
  /** The arrow or cross, and the phone's back key. */
  onBack: () => void;
  children: ReactNode;
}

/** The layout of one step of the login: heading, explanation and fields. */
export function StepPage({ heading, text, textLines = 0, leave, onBack, children }: StepPageProps) {
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  useBackKey(onBack);
  return (
    <View style={styles.page}>
      <View style={[styles.bar, { marginTop: top }]}>
        <LeaveButton leave={leave} onLeave={onBack} />
      </View>
      <Form contentContainerStyle={[styles.content, { paddingBottom: 24 + bottom }]}>
        <Text accessibilityRole="header" style={styles.heading}>
          {heading}
        </Text>
        <Text style={[styles.text, { minHeight: textLines * styles.text.lineHeight }]}>{text}</Text>
        {children}
      </Form>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  page: { flex: 1, backgroundColor: c.BG_COLOR },
  bar: { height: 56, justifyContent: 'center', paddingHorizontal: '5%' },
  content: { flexGrow: 1, paddingTop: 16, paddingHorizontal: '5%' },
  heading: { ...TYPE.headline, color: c.LOGINID_HEADTXT },
  text: {
    marginTop: 8,
    marginBottom: 32,
    ...TYPE.body,
    lineHeight: TYPE.heading.lineHeight,
    color: c.FA_SUBTXT,
  },
}));
