import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FONT_FAMILY } from '@/constants/fonts';
import { closesAtTheEdge } from './closingRules';
import { SheetFrame } from './SheetFrame';

export interface Question {
  text: ReactNode;
  button: string;
  onPress: () => void;
  /** Empty for a notice that has nothing to cancel. */
  cancel: string;
  onCancel: () => void;
  /** False: only a button closes the sheet. */
  dismissable?: boolean;
  /** The main button deletes or leaves something. */
  destructive?: boolean;
}

/** A question or a notice with one or two buttons. */
export function QuestionSheet({
  question,
  onDismiss,
}: {
  question: Question | undefined;
  onDismiss: () => void;
}) {
  const styles = useStyles(sheet);
  return (
    <SheetFrame
      visible={question !== undefined}
      onDismiss={onDismiss}
      dismissable={question?.dismissable}
      closingRule={closesAtTheEdge}
    >
      {question && (
        <View style={styles.content}>
          {typeof question.text === 'string' ? (
            <Text style={styles.text}>{question.text}</Text>
          ) : (
            question.text
          )}
          {question.cancel !== '' && (
            <>
              <Touchable style={styles.button} onPress={question.onCancel}>
                <Text style={styles.label}>{question.cancel}</Text>
              </Touchable>
              <View style={styles.line} />
            </>
          )}
          <Touchable style={styles.button} onPress={question.onPress}>
            <Text style={[styles.label, question.destructive ? styles.destructive : styles.main]}>
              {question.button}
            </Text>
          </Touchable>
        </View>
      )}
    </SheetFrame>
  );
}

const sheet = themedStyles((c) => ({
  content: { width: '90%', alignSelf: 'center', paddingTop: 15 },
  text: {
    marginBottom: 25,
    textAlign: 'center',
    fontFamily: FONT_FAMILY.ALS_45,
    fontSize: 18,
    lineHeight: 26,
    color: c.DELETE_POPUP,
  },
  button: { paddingTop: 25, paddingBottom: 24 },
  label: {
    textAlign: 'center',
    fontFamily: FONT_FAMILY.ALS_65,
    fontSize: 16,
    lineHeight: 18,
    color: c.DELETE_POPUP,
  },
  main: { color: c.INDICATOR },
  destructive: { color: c.RED_TEXT },
  line: { height: 1, backgroundColor: c.SEPERATOR },
}));
