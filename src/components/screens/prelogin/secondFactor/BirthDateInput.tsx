/*
 * Shows a box each for day, month and year, and moves the focus along as they fill up. The rules
 * are in `birthDate`: a keystroke goes through `typeInto` and the done key through `finish`, and
 * both return the new date with what comes next. `take` carries that out by focusing a box,
 * checking the date or doing nothing more. A date that passes `judge` leaves through `endSubmit`.
 */
import { Fragment, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import type { TextInputRef } from '@/components/common/base/TextInput';
import { useLatest } from '@/components/common/base/useLatest';
import { AnimatedTextInput } from '@/components/common/input/AnimatedTextInput';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { dismissKeyboard } from '@/platform/keyboard';
import { serverToday } from '@/services/serverToday';
import { TYPE } from '@/utils/fonts';
import { BOXES, type Box, finish, judge, LENGTHS, NO_DATE, pad, typeInto } from './birthDate';

interface BirthDateInputProps {
  /** Focuses the field when this becomes true. */
  shown: boolean;
  /**
   * Gets the date as eight digits with the day first: 4 July 1988 is '04071988'.
   */
  endSubmit: (token: string) => void;
  setErrorMessage: (message: string) => void;
}

const HINTS: Record<Box, string> = { day: 'DD', month: 'MM', year: 'YYYY' };
const LABELS: Record<Box, string> = { day: 'Day of birth', month: 'Month of birth', year: 'Year of birth' };

export function BirthDateInput({ shown, endSubmit, setErrorMessage }: BirthDateInputProps) {
  const styles = useStyles(sheet);
  const [date, setDate] = useState(NO_DATE);
  const [wrong, setWrong] = useState<readonly Box[]>([]);
  // React sets an entry to null when its box is unmounted, so each use has to allow for a missing
  // input.
  const inputs = useRef<Partial<Record<Box, TextInputRef | null>>>({});

  // Read through a ref so that the effect depends on `shown` alone. As a dependency, it would move
  // the focus each time a box was filled or emptied. When no box is empty, nothing is focused.
  const firstEmpty = useLatest(BOXES.find((box) => date[box] === ''));
  useEffect(() => {
    if (shown && firstEmpty.current) inputs.current[firstEmpty.current]?.focus();
  }, [shown]);

  // Takes the date as an argument, because the `date` of this render doesn't contain the last
  // keystroke yet.
  const check = (finished: typeof date) => {
    const verdict = judge(finished, serverToday());
    if (verdict.kind === 'future') {
      // A date after the server's today empties all three boxes, without a message.
      setDate(NO_DATE);
    } else if (verdict.kind === 'incomplete') {
      setErrorMessage(verdict.message);
      setWrong(verdict.boxes);
    } else {
      dismissKeyboard();
      logAnalyticsEvent(ANALYTICS_IDS.SUBMIT_DOB);
      endSubmit(verdict.token);
    }
  };
  const take = (step: ReturnType<typeof typeInto>) => {
    // The date is set before the focus moves. Moving it blurs the old box, and the `onBlur` there
    // pads whatever date is newest through an updater function, so the digit just typed isn't
    // lost.
    setDate(step.date);
    if (step.next === 'check') check(step.date);
    else if (step.next) inputs.current[step.next]?.focus();
  };

  return (
    <View style={styles.row}>
      {BOXES.map((box, index) => (
        <Fragment key={box}>
          {index > 0 && <Text style={styles.slash}>/</Text>}
          <AnimatedTextInput
            ref={(input) => {
              inputs.current[box] = input;
            }}
            accessibilityLabel={LABELS[box]}
            placeholder={HINTS[box]}
            containerStyle={box === 'year' ? styles.year : styles.short}
            style={styles.text}
            value={date[box]}
            errorFlag={wrong.includes(box)}
            maxLength={LENGTHS[box]}
            keyboardType="phone-pad"
            returnKeyType="done"
            onChangeText={(text) => take(typeInto(date, box, text, serverToday()))}
            onSubmitEditing={() => take(finish(date, box, serverToday()))}
            onFocus={() => {
              // Only the focused box loses its mark. The others stay marked until they are visited
              // too, while the shared message goes at once.
              setWrong((boxes) => boxes.filter((other) => other !== box));
              setErrorMessage('');
            }}
            onBlur={() => setDate((typed) => pad(typed, box))}
          />
        </Fragment>
      ))}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  short: { width: 56 },
  year: { width: 80 },
  text: { textAlign: 'center' },
  slash: { width: 28, textAlign: 'center', ...TYPE.message, color: c.SUB_TEXT },
}));
