import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface DeletionQuestionProps {
  name: string;
  /** Of an item. */
  exch?: string;
  /** What is deleted, in words. */
  what: string;
  onYes: () => void;
}

/** Asks whether an item or the whole basket shall be deleted. */
export function DeletionQuestion({ name, exch, what, onYes }: DeletionQuestionProps) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  return (
    <View style={styles.column}>
      <Text accessibilityRole="header" style={styles.name}>
        {name} <Text style={styles.exchange}>{exch}</Text>
      </Text>
      <Text style={styles.text}>{`Are you sure, you want to Delete the ${what}?`}</Text>
      <View style={styles.buttons}>
        <Button outlined label="NO" style={styles.button} onPress={closePopUp} />
        <Button decisive label="YES" style={styles.button} onPress={onYes} />
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  column: { width: '90%', alignSelf: 'center', gap: 12, paddingTop: 8, paddingBottom: 20 },
  name: { ...TYPE.heading, color: c.POPUP_TEXT },
  exchange: { ...TYPE.caption, color: c.SUB_TEXT },
  text: { ...TYPE.body, color: c.POPUP_TEXT },
  buttons: { flexDirection: 'row', gap: 20, marginTop: 12 },
  button: { flex: 1 },
}));
