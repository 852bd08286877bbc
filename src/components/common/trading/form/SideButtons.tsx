import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { dismissKeyboard } from '@/platform/keyboard';
import { chooseSide } from '@/services/orders/formChoices';
import type { FormProps } from './OrderInput';

/** The submit button, in the colour of the order's side, and the one that switches between BUY and SELL. */
export function SideButtons(props: FormProps & { disabled: boolean; onPress: () => void }) {
  const { form, entry, disabled, onPress } = props;
  const styles = useStyles(sheet);
  const other = form.side === 'BUY' ? 'SELL' : 'BUY';
  const fixed = form.mode !== 'new';
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityLabel={`Switch to ${other}`}
        disabled={fixed}
        style={[styles.swap, fixed && styles.dimmed]}
        onPress={() => {
          entry.choose((now) => chooseSide(now, other));
          dismissKeyboard();
        }}
      >
        <Picture name="Switch" size={22} />
      </Touchable>
      <Button
        label={form.side}
        tone={form.side === 'BUY' ? 'buy' : 'sell'}
        disabled={disabled}
        style={styles.place}
        onPress={onPress}
      />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  row: { flexDirection: 'row', gap: 12, paddingVertical: 12, paddingHorizontal: 20 },
  swap: {
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 25,
    borderColor: c.PRODTYP_BORDER,
  },
  dimmed: { opacity: 0.4 },
  place: { flex: 1 },
}));
