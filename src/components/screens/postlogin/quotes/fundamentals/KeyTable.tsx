import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { fitting } from '@/components/common/values/fitting';
import { TYPE, WEIGHT } from '@/utils/fonts';
import { BasisSwitch } from '../BasisSwitch';
import type { Basis, Figures } from '../quoteRecords';
import type { ChoiceData } from '../useChoiceData';
import { LoadedFigures } from './LoadedFigures';

interface KeyTableProps<Field extends string> {
  table: ChoiceData<Basis, Figures<NoInfer<Field> | 'period'>[]>;
  rows: readonly (readonly [label: string, field: Field])[];
  emphasised?: Field;
}

const ROW = 44;
/** The number of columns that fit next to the labels, since the table doesn't scroll horizontally. */
const PERIODS = 2;

/** A few figures of the latest quarters, with a switch above them. */
export function KeyTable<Field extends string>({ table, rows, emphasised }: KeyTableProps<Field>) {
  const styles = useStyles(sheet);
  const periods = table.data?.slice(0, PERIODS) ?? [];
  const lines = [['Quarter Ended', 'period'] as const, ...rows];
  return (
    <View style={styles.table}>
      <BasisSwitch wide chosen={table.choice} onChoose={table.choose} onChooseAgain={table.choose} />
      <View style={{ minHeight: lines.length * ROW }}>
        <LoadedFigures of={table}>
          {lines.map(([label, field], line) => (
            <View key={field} style={[styles.row, line > 0 && styles.ruled]}>
              <Text style={styles.label}>{label}</Text>
              {periods.map((figures, column) => (
                <Text
                  // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
                  key={column}
                  style={[
                    styles.value,
                    fitting(figures[field], 11),
                    line === 0 && styles.period,
                    field === emphasised && styles.emphasised,
                  ]}
                >
                  {figures[field]}
                </Text>
              ))}
            </View>
          ))}
        </LoadedFigures>
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  table: { gap: 8, paddingHorizontal: '5%' },
  row: { minHeight: ROW, flexDirection: 'row', alignItems: 'center' },
  ruled: { borderTopWidth: 1, borderColor: c.HEADER_BORDER },
  label: { width: '44%', ...TYPE.small, color: c.FA_SUBTXT },
  value: { width: '28%', textAlign: 'right', ...TYPE.small, color: c.FA_HEADTXT },
  period: { color: c.FA_SUBTXT },
  emphasised: WEIGHT.bold,
}));
