import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { KEEPS_FOCUS } from '@/components/common/input/keepsFocus';
import { useKeyboardDetails } from '@/components/common/keyboard/useKeyboardDetails';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { dismissKeyboard } from '@/platform/keyboard';
import { type Direction, stepPrice, stepQuantity } from '@/services/orders/formFields';
import type { OrderField } from '@/services/orders/orderForm';
import type { OrderEntry } from './useOrderForm';

interface StepperBarProps {
  entry: OrderEntry;
  focused: OrderField | undefined;
  onDepth: () => void;
}

/** Milliseconds. A finger that only swipes across a button has moved on before it counts as held. */
const HELD_AFTER = 100;
const REPEAT_TIME = 200;

/** Plus and minus buttons above the keyboard, for the quantity or the price. */
export function StepperBar({ entry, focused, onDepth }: StepperBarProps) {
  const styles = useStyles(sheet);
  const { keyboardOpen } = useKeyboardDetails();
  // Android's back key closes the keyboard, but the field keeps its focus.
  useEffect(() => {
    if (!keyboardOpen) dismissKeyboard();
  }, [keyboardOpen]);

  if (focused !== 'quantity' && focused !== 'price') return null;
  return (
    <View style={styles.bar} {...KEEPS_FOCUS}>
      <Step entry={entry} field={focused} direction={1} />
      <Step entry={entry} field={focused} direction={-1} />
      {focused === 'price' && (
        <Touchable
          accessibilityLabel="Take a price from the depth"
          hitSlop={4}
          style={styles.button}
          onPress={onDepth}
        >
          <Picture name="DepthIcon" size={20} />
        </Touchable>
      )}
    </View>
  );
}

function Step(props: { entry: OrderEntry; field: 'quantity' | 'price'; direction: Direction }) {
  const { entry, field, direction } = props;
  const styles = useStyles(sheet);
  const step = field === 'price' ? stepPrice : stepQuantity;
  const [held, setHeld] = useState(false);
  useEffect(() => {
    if (!held) return;
    const repeat = () => entry.type((form) => step(form, direction));
    repeat();
    const timer = setInterval(repeat, REPEAT_TIME);
    return () => {
      clearInterval(timer);
      entry.choose((form) => form);
    };
  }, [held, entry, step, direction]);
  return (
    <Touchable
      accessibilityLabel={`${direction > 0 ? 'Raise' : 'Lower'} the ${field}`}
      hitSlop={4}
      style={styles.button}
      delayLongPress={HELD_AFTER}
      onLongPress={() => setHeld(true)}
      onPressOut={() => setHeld(false)}
      onPress={() => entry.choose((form) => step(form, direction))}
    >
      <Picture name={direction > 0 ? 'PlusIcon' : 'MinusIcon'} size={20} />
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  bar: { flexDirection: 'row', gap: 12, paddingVertical: 6, paddingHorizontal: 20 },
  button: {
    flex: 1,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: c.LIGHTGREYBG,
  },
}));
