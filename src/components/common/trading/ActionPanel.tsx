import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Loader } from '@/components/common/screen/Loader';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import type { ServerWrite } from '@/services/api/serverWrite';
import { TYPE } from '@/utils/fonts';
import type { SeenRow } from '@/utils/seenRow';

interface ActionPanelProps<Data, Reply> {
  /** Its `doneText` is the result that the panel shows. */
  write: ServerWrite<Data, Reply>;
  data: Data;
  /** The row that is acted on; others can be written meanwhile. */
  on: SeenRow;
  /** After YES, before anything is sent. Throws `NotSent` if the question is out of date. */
  check?: () => Promise<void>;
  title?: string;
  question: ReactNode;
  /** YES is red and comes first; otherwise it is blue and follows NO. */
  destructive?: boolean;
  /** YES places or deletes something: see `DecisiveTouchable`. */
  decisive?: boolean;
  /** Only NO is left. */
  disabled?: boolean;
  /** Shown above the result. */
  resultHead?: ReactNode;
  /** Only OK closes the sheet once the result shows. */
  keepsResult?: boolean;
  /** Instead of closing the sheet. */
  onNo?: () => void;
  /** After OK has closed the sheet. */
  onOK?: () => void;
  /** As soon as the result shows. */
  onDone?: () => void;
  /** After the sheet has closed because no answer came. */
  onUnknown?: () => void;
}

/** A sheet's content that asks for confirmation, sends a write and shows its result. A failure closes the sheet. */
export function ActionPanel<Data extends object, Reply>(props: ActionPanelProps<Data, Reply>) {
  const { write, data, on, check, title, question, destructive, decisive, disabled } = props;
  const { resultHead, keepsResult, onNo, onOK } = props;
  const styles = useStyles(sheet);
  const { closePopUp, keepOpen } = useSheet();
  const { send, busy } = useWrite(write, { id: on.id, on, loader: false });
  // The write ends a moment before its result is shown, or the sheet closes.
  const [sent, setSent] = useState(false);
  const waiting = busy || sent;
  const [result, setResult] = useState<string>();

  if (result !== undefined) {
    const finish = () => {
      closePopUp();
      onOK?.();
    };
    return <Result head={resultHead} text={result} onOK={finish} />;
  }

  const confirm = () => {
    const checked = check && (() => check().then(() => data));
    const isSent = send(checked ?? data, {
      seen: data,
      shows: ['done'],
      onDone({ text = '' }) {
        setResult(text);
        props.onDone?.();
        if (keepsResult) keepOpen();
      },
      onFailure({ kind }) {
        closePopUp();
        if (kind === 'unknown') props.onUnknown?.();
      },
    });
    if (isSent) setSent(true);
  };
  // The spinner takes their place.
  const answer = [styles.answer, waiting && styles.hidden];
  const yes = (
    <Button
      label="YES"
      decisive={decisive}
      disabled={waiting || disabled}
      style={[answer, destructive && styles.red]}
      onPress={confirm}
    />
  );
  return (
    <View style={styles.panel}>
      {title && (
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      )}
      <Text style={styles.text}>{question}</Text>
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

function Result({ head, text, onOK }: { head: ReactNode; text: string; onOK: () => void }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.panel}>
      {head}
      <Text role="status" style={styles.text}>
        {text}
      </Text>
      <View style={styles.answers}>
        <Button label="OK" outlined style={styles.answer} onPress={onOK} />
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  panel: { width: '90%', alignSelf: 'center', gap: 12, paddingTop: 12 },
  title: { ...TYPE.heading, textAlign: 'center', color: c.HEADER_TEXT },
  text: { ...TYPE.body, textAlign: 'center', color: c.HEADER_TEXT },
  answers: { flexDirection: 'row', gap: 12, marginTop: 12 },
  answer: { flex: 1 },
  hidden: { opacity: 0 },
  red: { borderColor: c.RED_BOX_3, backgroundColor: c.RED_BOX_3 },
}));
