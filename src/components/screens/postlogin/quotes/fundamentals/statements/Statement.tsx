import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { DropDown } from '@/components/common/input/DropDown';
import type { ServerData } from '@/components/common/load/useServerData';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { animated } from '../../animated';
import { BasisSwitch } from '../../BasisSwitch';
import type { Basis } from '../../quoteRecords';
import { LoadedFigures } from '../LoadedFigures';
import { comparePeriods, type Period } from './comparePeriods';
import { StatementRows } from './StatementRows';

interface StatementPageProps {
  basis: Basis;
  onChoose: (basis: Basis) => void;
  children: ReactNode;
}

export function StatementPage({ basis, onChoose, children }: StatementPageProps) {
  const styles = useStyles(sheet);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <BasisSwitch wide chosen={basis} onChoose={onChoose} />
      {children}
    </ScrollView>
  );
}

interface StatementProps {
  loaded: Pick<ServerData<unknown>, 'state' | 'pending' | 'reload'>;
  periods: readonly Period[] | undefined;
  /** Over the labels of the rows: a text or a drop-down. Without one there is no head at all. */
  heading: ReactNode;
  /** Of each of the two columns of values. */
  valueWidth?: `${number}%`;
  /** The sections are closed until they are tapped. */
  folds?: boolean;
}

/** For the drop-downs in a statement's head. */
export const IN_HEAD = { textSize: 12, arrowSize: 18, showBorder: false } as const;

/** The latest period of a statement beside an earlier one of the client's choice. */
export function Statement({ loaded, periods, heading, valueWidth = '30%', folds }: StatementProps) {
  const styles = useStyles(sheet);
  const [pick, setPick] = useState<{ among: typeof periods; label: string }>();
  const [opened, setOpened] = useState<readonly (string | undefined)[]>([]);
  // A pick lasts as long as the reply that it was made in.
  const picked = pick?.among === periods ? pick?.label : undefined;
  const { firstLabel, laterLabels, sections } = comparePeriods(periods ?? [], picked);
  const toggle = (name: string | undefined) =>
    setOpened((names) => (names.includes(name) ? names.filter((each) => each !== name) : [...names, name]));

  return (
    <>
      {heading !== undefined && (
        <View>
          <Text style={[styles.caption, styles.unit]}>(Rs. Cr.)</Text>
          <View style={styles.head}>
            <View style={styles.heading}>
              {typeof heading === 'string' ? (
                <Text style={styles.caption}>{heading}</Text>
              ) : (
                <View style={styles.leftChoice}>{heading}</View>
              )}
            </View>
            <Text style={[styles.period, { width: valueWidth }]}>{firstLabel}</Text>
            <View style={{ width: valueWidth }}>
              {laterLabels.length > 0 && (
                <View style={styles.rightChoice}>
                  <DropDown
                    {...IN_HEAD}
                    values={laterLabels}
                    opted={picked}
                    selectedValue={(label) => setPick({ among: periods, label })}
                  />
                </View>
              )}
            </View>
          </View>
        </View>
      )}
      <LoadedFigures of={loaded}>
        {sections.map((section, place) => (
          <StatementRows
            // biome-ignore lint/suspicious/noArrayIndexKey: sections may share a name, or have none
            key={place}
            section={section}
            valueWidth={valueWidth}
            open={!folds || opened.includes(section.name)}
            onToggle={folds ? animated(() => toggle(section.name)) : undefined}
          />
        ))}
      </LoadedFigures>
    </>
  );
}

/** A section's border and the space inside it: the head's cells stand over those of the rows. */
const INSET = 13;
/** The same of a drop-down, whose text is to stand in line with its column. */
const CHOICE_INSET = 11;

const sheet = themedStyles((c) => ({
  page: { flexGrow: 1, paddingHorizontal: '5%', paddingVertical: 16 },
  caption: { ...TYPE.caption, color: c.FA_SUBTXT },
  unit: { marginTop: 14, paddingRight: INSET, textAlign: 'right' },
  head: { height: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: INSET },
  heading: { flex: 1, alignItems: 'flex-start' },
  period: { textAlign: 'right', ...TYPE.captionStrong, color: c.TAB_ACTIVE },
  leftChoice: { marginLeft: -CHOICE_INSET },
  rightChoice: { marginHorizontal: -CHOICE_INSET },
}));
