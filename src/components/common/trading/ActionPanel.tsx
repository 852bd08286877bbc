import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { YesNo, type YesNoProps } from '@/components/common/sheet/YesNo';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import type { ServerWrite } from '@/services/api/serverWrite';
import { TYPE } from '@/utils/fonts';
import type { SeenRow } from '@/utils/seenRow';

interface ActionPanelProps<Data, Reply> extends Omit<YesNoProps, 'waiting' | 'onYes'> {
  /** Its `doneText` is the result that the panel shows. */
  write: ServerWrite<Data, Reply>;
  data: Data;
  /** The row that is acted on; others can be written meanwhile. */
  on: SeenRow;
  /** After YES, before anything is sent. Throws `NotSent` if the question is out of date. */
  check?: () => Promise<void>;
  /** Shown above the result. */
  resultHead?: ReactNode;
  /** Only OK closes the sheet once the result shows. */
  keepsResult?: boolean;
  /** After OK has closed the sheet. */
  onOK?: () => void;
  /** As soon as the result shows. */
  onDone?: () => void;
  /** After the sheet has closed because no answer came. */
  onUnknown?: () => void;
}

/** A sheet's content that asks for confirmation, sends a write and shows its result. A failure closes the sheet. */
export function ActionPanel<Data extends object, Reply>(props: ActionPanelProps<Data, Reply>) {
  const { write, data, on, check, resultHead, keepsResult, onOK, onDone, onUnknown, ...question } = props;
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
        onDone?.();
        if (keepsResult) keepOpen();
      },
      onFailure({ kind }) {
        closePopUp();
        if (kind === 'unknown') onUnknown?.();
      },
    });
    if (isSent) setSent(true);
  };
  return <YesNo {...question} waiting={waiting} onYes={confirm} />;
}

function Result({ head, text, onOK }: { head: ReactNode; text: string; onOK: () => void }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.panel}>
      {head}
      <Text role="status" style={styles.text}>
        {text}
      </Text>
      <Button outlined label="OK" style={styles.button} onPress={onOK} />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  panel: { width: '90%', alignSelf: 'center', gap: 12, paddingTop: 12 },
  text: { ...TYPE.body, textAlign: 'center', color: c.HEADER_TEXT },
  button: { marginTop: 12 },
}));
