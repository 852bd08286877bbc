import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { SheetFooter } from '@/components/common/sheet/SheetFooter';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CONSTANT_VALUES } from '@/constants/values';
import { TYPE } from '@/utils/fonts';

interface CautionProps {
  cautionMsg: string;
  /** Adds two buttons. The sheet stays open until the handler replaces or closes it. */
  onPressProceed?: () => void;
}

const FOLDED_LINES = 8;

/** A sheet with the exchange's warning about a symbol. */
export function Caution({ cautionMsg, onPressProceed }: CautionProps) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const [whole, setWhole] = useState(false);
  const [long, setLong] = useState(false);
  return (
    <View style={styles.column}>
      <View style={styles.header}>
        <Picture name="Caution_Small" size={20} />
        <Text accessibilityRole="header" style={styles.title}>
          Caution
        </Text>
      </View>
      <Text
        numberOfLines={whole ? undefined : FOLDED_LINES}
        style={styles.message}
        // Measured by height, because browsers don't report the number of lines.
        onLayout={({ nativeEvent }) =>
          setLong(Math.round(nativeEvent.layout.height / TYPE.small.lineHeight) >= FOLDED_LINES)
        }
      >
        {cautionMsg}
      </Text>
      <View style={styles.toggle}>
        {long && (
          <Touchable hitSlop={12} onPress={() => setWhole(!whole)}>
            <Text style={styles.link}>{whole ? 'Read less' : 'Read more...'}</Text>
          </Touchable>
        )}
      </View>
      {onPressProceed && (
        <SheetFooter>
          <View style={[styles.column, styles.buttons]}>
            <Button outlined label={CONSTANT_VALUES.CANCEL_TXT} style={styles.button} onPress={closePopUp} />
            <Button label={CONSTANT_VALUES.PROCEED_TXT} style={styles.button} onPress={onPressProceed} />
          </View>
        </SheetFooter>
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  column: { paddingHorizontal: 20 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 12 },
  title: { ...TYPE.heading, color: c.POPUP_TEXT },
  message: { ...TYPE.small, color: c.POPUP_TEXT },
  toggle: { height: 44, alignItems: 'flex-start', justifyContent: 'center' },
  link: { ...TYPE.smallStrong, color: c.INDICATOR },
  buttons: { flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
}));
