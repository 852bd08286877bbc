import { StyleSheet, View } from 'react-native';
import { PickerBox } from '@/components/common/input/HorizontalBox';
import { useSheet } from '@/components/common/sheet/useSheet';
import { dismissKeyboard } from '@/platform/keyboard';
import type { EsipFrequency } from '../sipRecords';
import { hasDay, type SipForm, withFrequency } from './sipForm';

interface ScheduleBoxesProps {
  form: SipForm;
  frequencies: readonly EsipFrequency[] | undefined;
  onChange: (change: Partial<SipForm>) => void;
}

/** How often a SIP falls due, and on which day. */
export function ScheduleBoxes({
  form: { frequency, every },
  frequencies = [],
  onChange,
}: ScheduleBoxesProps) {
  const { pickOne } = useSheet();
  const box = (title: string, choices: string[], chosen: string, choose: (choice: string) => void) => (
    <PickerBox
      headerText={title}
      value={chosen}
      disabled={choices.length === 0}
      style={styles.box}
      onPress={() => {
        dismissKeyboard();
        const options = choices.map((key) => ({ key, label: key }));
        pickOne({ title, options, chosen, repicks: true, onPick: (key) => key !== chosen && choose(key) });
      }}
    />
  );
  const names = frequencies.map(({ name }) => name);
  const days = frequency?.allowedOn?.map(String) ?? [];
  return (
    <View style={styles.row}>
      {box('SIP Frequency', names, frequency?.name ?? '', (name) =>
        onChange(withFrequency(frequencies.find((offered) => offered.name === name))),
      )}
      {hasDay(frequency?.name) && box('Every', days, every, (day) => onChange({ every: day }))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 32 },
  box: { width: '48%' },
});
