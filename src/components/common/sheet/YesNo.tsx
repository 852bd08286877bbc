import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Loader } from '@/components/common/screen/Loader';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { useSheet } from './useSheet';

export interface YesNoProps {
  title?: ReactNode;
  question: ReactNode;
  /** YES is red and comes first; otherwise it is blue and follows NO. */
  destructive?: boolean;
  /** YES places or deletes something: see `DecisiveTouchable`. */
  decisive?: boolean;
  /** Only NO is left. */
  disabled?: boolean;
  /** A spinner takes the place of both. */
  waiting?: boolean;
  onYes: () => void;
  /** Instead of closing the sheet. */
  onNo?: () => void;
}

/** A sheet's content that asks something, with both answers side by side. */
export function YesNo(props: YesNoProps) {
  const { title, question, destructive, decisive, disabled, waiting, onYes, onNo } = props;
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const answer = [styles.answer, waiting && styles.hidden];
  const yes = (
    <Button
      label="YES"
      decisive={decisive}
      disabled={waiting || disabled}
      style={[answer, destructive && styles.red]}
      onPress={onYes}
    />
  );
  return (
    <View style={styles.panel}>
      {title && (
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      )}
      <Text style={styles.question}>{question}</Text>
      <View style={styles.answers}>
        {destructive && yes}
        <Button
          label="NO"
          outlined={!destructive}
          disabled={waiting}
          style={answer}
          onPress={onNo ?? closePopUp}
        />
        {!destructive && yes}
        {waiting && <Loader />}
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  panel: { width: '90%', alignSelf: 'center', gap: 12, paddingTop: 12 },
  title: { ...TYPE.heading, textAlign: 'center', color: c.HEADER_TEXT },
  question: { ...TYPE.body, textAlign: 'center', color: c.HEADER_TEXT },
  answers: { flexDirection: 'row', gap: 20, marginTop: 12 },
  answer: { flex: 1 },
  hidden: { opacity: 0 },
  red: { borderColor: c.RED_BOX_3, backgroundColor: c.RED_BOX_3 },
}));
