import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { DropDown } from '@/components/common/input/DropDown';
import type { ServerData } from '@/components/common/load/useServerData';
import { UnfoldingPage } from '@/components/common/motion/UnfoldingPage';
import { useCovered } from '@/components/common/screen/useCovered';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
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
      <UnfoldingPage>
        <BasisSwitch wide chosen={basis} onChoose={onChoose} />
        {children}
      </UnfoldingPage>
    </ScrollView>
  );
}

interface StatementProps {
  loaded: Pick<ServerData<unknown>, 'state' | 'pending' | 'superseded' | 'reload' | 'round'>;
  periods: readonly Period[] | undefined;
  /** A text or a drop-down above the row labels. Without it, the whole header is hidden. */
  heading: ReactNode;
  /** Of each of the two columns of values. */
  valueWidth?: `${number}%`;
  /** The sections can be expanded, and are closed at first. */
  folds?: boolean;
}

/** Compares the latest period of a statement with an earlier one. */
export function Statement({ loaded, periods, heading, valueWidth = '30%', folds }: StatementProps) {
  const styles = useStyles(sheet);
  const [pick, setPick] = useState<{ round: number; label: string }>();
  const [opened, setOpened] = useState<readonly (string | undefined)[]>([]);
  // Figures of another choice begin with their second period again, and so does another visit.
  const picked = pick?.round === loaded.round ? pick.label : undefined;
  useCovered(() => setPick(undefined));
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
                    compact
                    values={laterLabels}
                    opted={picked}
                    selectedValue={(label) => setPick({ round: loaded.round, label })}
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
            onToggle={folds ? () => toggle(section.name) : undefined}
          />
        ))}
      </LoadedFigures>
    </>
  );
}

/** A section's border and padding, by which the header's cells are aligned with those of the rows. */
const INSET = 13;
/** The same for a drop-down, whose text must be aligned with its column. */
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
