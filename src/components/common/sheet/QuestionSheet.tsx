import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useLatest } from '@/components/common/base/useLatest';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { closesAtTheEdge } from './closingRules';
import { SheetFrame } from './SheetFrame';

export interface Question {
  title?: string;
  text: ReactNode;
  button: string;
  /** Runs when the sheet has closed. */
  onPress?: () => void;
  /** "CANCEL" by default. Empty for a notice, which has no second button. */
  cancel?: string;
  onCancel?: () => void;
  /** False: only a button closes the sheet. */
  dismissable?: boolean;
  /** The main button leaves the sheet open. */
  staysOpen?: boolean;
  /** The main button deletes or leaves something. */
  destructive?: boolean;
}

interface QuestionSheetProps {
  question: Question | undefined;
  onClose: () => void;
  /** See `SheetFrame`. */
  isTopSheet?: boolean;
}

/** A question or a notice with one or two buttons. */
export function QuestionSheet({ question, onClose, isTopSheet }: QuestionSheetProps) {
  const styles = useStyles(sheet);
  const open = useLatest(question);

  /** Only once: the buttons can still be pressed while the sheet fades out. */
  const answer = (action: (() => void) | undefined, staysOpen = false) => {
    if (open.current !== question) return;
    if (!staysOpen) onClose();
    action?.();
  };
  const button = (label: string, look: object | undefined, onPress: () => void) => (
    <Touchable style={styles.button} onPress={onPress}>
      <Text style={[styles.label, look]}>{label}</Text>
    </Touchable>
  );
  const { title, text, cancel = 'CANCEL', destructive } = question ?? {};
  return (
    <SheetFrame
      visible={question !== undefined}
      label={cancel === '' ? 'Notice' : 'Question'}
      contentKey={question}
      isTopSheet={isTopSheet}
      yields
      onDismiss={onClose}
      dismissable={question?.dismissable}
      closingRule={closesAtTheEdge}
      footer={
        question && (
          <View style={styles.column}>
            {cancel !== '' && (
              <>
                {button(cancel, undefined, () => answer(question.onCancel))}
                <View style={styles.line} />
              </>
            )}
            {button(question.button, destructive ? styles.destructive : styles.main, () =>
              answer(question.onPress, question.staysOpen),
            )}
          </View>
        )
      }
    >
      <View style={[styles.column, styles.words]}>
        {title && (
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
        )}
        {typeof text === 'string' ? <Text style={styles.text}>{text}</Text> : text}
      </View>
    </SheetFrame>
  );
}

const sheet = themedStyles((c) => ({
  column: { width: '90%', alignSelf: 'center' },
  words: { paddingTop: 15, paddingBottom: 25 },
  title: { ...TYPE.heading, marginBottom: 8, textAlign: 'center', color: c.POPUP_TEXT },
  text: { textAlign: 'center', ...TYPE.message, color: c.DELETE_POPUP },
  button: { paddingTop: 25, paddingBottom: 24 },
  label: { textAlign: 'center', ...TYPE.bodyStrong, color: c.DELETE_POPUP },
  main: { color: c.INDICATOR },
  destructive: { color: c.RED_TEXT },
  line: { height: 1, backgroundColor: c.SEPERATOR },
}));
