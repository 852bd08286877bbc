import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useLatest } from '@/components/common/base/useLatest';
import { DecisiveTouchable } from '@/components/common/screen/DecisiveTouchable';
import { useSpoken } from '@/components/common/screen/useSpoken';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { closesAtTheEdge } from './closingRules';
import type { Question } from './question';
import { SheetFrame } from './SheetFrame';

interface QuestionSheetProps {
  question: Question | undefined;
  onClose: () => void;
  /** See `SheetFrame`. */
  isTopSheet?: boolean;
  toasts?: ReactNode;
}

/** A question or a notice with one or two buttons. */
export function QuestionSheet({ question, onClose, isTopSheet, toasts }: QuestionSheetProps) {
  const styles = useStyles(sheet);
  const open = useLatest(question);

  /** Only once: the buttons can still be pressed while the sheet fades out. */
  const answer = (action: (() => void) | undefined, staysOpen = false) => {
    if (open.current !== question) return;
    if (!staysOpen) onClose();
    action?.();
  };
  const { title, text, cancel = 'CANCEL', destructive, decisive } = question ?? {};
  // A phone tells of a new window, but this one opens in the sheet's.
  const words = [title, typeof text === 'string' && text].filter(Boolean).join('\n');
  useSpoken(isTopSheet ? words : undefined, 'alert');
  const MainTouchable = decisive ? DecisiveTouchable : Touchable;
  return (
    <SheetFrame
      visible={question !== undefined}
      label={cancel === '' ? 'Notice' : 'Question'}
      contentKey={question}
      isTopSheet={isTopSheet}
      yields
      // Not while it fades out, since the screen shows them again.
      toasts={question && toasts}
      onDismiss={onClose}
      dismissable={question?.dismissable}
      slides={question?.slides}
      closingRule={closesAtTheEdge}
      footer={
        question && (
          <View style={[styles.column, question.isUnasked && styles.clear]}>
            {cancel !== '' && (
              <>
                <Touchable style={styles.button} onPress={() => answer(question.onCancel)}>
                  <Text style={styles.label}>{cancel}</Text>
                </Touchable>
                <View style={styles.line} />
              </>
            )}
            <MainTouchable
              // Each question takes its own time to read.
              key={typeof text === 'string' ? text : title}
              style={styles.button}
              onPress={() => answer(question.onPress, question.staysOpen)}
            >
              <Text style={[styles.label, destructive ? styles.destructive : styles.main]}>
                {question.button}
              </Text>
            </MainTouchable>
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
  // A sheet's button, and as much above it as a finger may miss it by.
  clear: { paddingBottom: 70 },
  words: { paddingTop: 15, paddingBottom: 25 },
  title: { ...TYPE.heading, marginBottom: 8, textAlign: 'center', color: c.POPUP_TEXT },
  text: { textAlign: 'center', ...TYPE.message, color: c.DELETE_POPUP },
  button: { paddingTop: 25, paddingBottom: 24 },
  label: { textAlign: 'center', ...TYPE.bodyStrong, color: c.DELETE_POPUP },
  main: { color: c.INDICATOR },
  destructive: { color: c.RED_TEXT },
  line: { height: 1, backgroundColor: c.SEPERATOR },
}));
