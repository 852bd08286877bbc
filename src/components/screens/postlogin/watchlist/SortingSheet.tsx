import { useEffect } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture, type PictureName } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CONSTANT_VALUES } from '@/constants/values';
import { useAppSelector } from '@/store/rootStore';
import type { SortChoice } from '@/store/watchlistStore';
import { TYPE, WEIGHT } from '@/utils/fonts';
import type { SortingType } from '@/utils/symbolSorting';
import { nextSortChoice } from './sortCycle';

interface Way {
  type: SortingType;
  label: string;
  off: PictureName;
  ascending: PictureName;
  descending: PictureName;
}

const WAYS: readonly Way[] = [
  {
    type: CONSTANT_VALUES.SORTING_TYPE_ALPHA,
    label: 'Alphabetically',
    off: 'AlphabetsAscendingOff',
    ascending: 'AlphabetsAscendingOn',
    descending: 'AlphabetsDescendingOn',
  },
  {
    type: CONSTANT_VALUES.SORTING_TYPE_CHANGE,
    label: 'Change',
    off: 'ChangeAscendingOff',
    ascending: 'ChangeAscendingOn',
    descending: 'ChangeDescendingOn',
  },
  {
    type: CONSTANT_VALUES.SORTING_TYPE_LTP,
    label: 'LTP',
    off: 'LtpAscendingOff',
    ascending: 'LtpAscendingOn',
    descending: 'LtpDescendingOn',
  },
];

interface SortingSheetProps {
  onSort: (choice: SortChoice | undefined) => void;
  /** Called when the sheet opens. The returned function is called when it closes. */
  whileOpen: () => () => void;
}

/** A sheet to sort the open watchlist. It stays open, so that a second tap can reverse the order. */
export function SortingSheet({ onSort, whileOpen }: SortingSheetProps) {
  const styles = useStyles(sheet);
  const current = useAppSelector((state) => state.watchlistStore.sortBy);
  useEffect(whileOpen, [whileOpen]);

  return (
    <View style={styles.content}>
      <View style={styles.row}>
        <Text accessibilityRole="header" style={styles.heading}>
          Sorting
        </Text>
        <Touchable disabled={!current} style={styles.clear} onPress={() => onSort(undefined)}>
          <Text style={styles.active}>CLEAR</Text>
        </Touchable>
      </View>
      {WAYS.map((way) => {
        const active = current?.type === way.type;
        const picture = !active ? way.off : current.ascending ? way.ascending : way.descending;
        return (
          <Touchable
            key={way.type}
            accessibilityState={{ selected: active }}
            style={[styles.row, styles.line]}
            onPress={() => onSort(nextSortChoice(current, way.type))}
          >
            <Text style={[styles.label, active && styles.active]}>{way.label}</Text>
            <Picture name={picture} size={24} />
          </Touchable>
        );
      })}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  content: { width: '90%', alignSelf: 'center', paddingBottom: 16 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 52 },
  line: { borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  heading: { ...TYPE.heading, color: c.POPUP_TEXT },
  clear: { minHeight: 44, justifyContent: 'center', paddingLeft: 16 },
  label: { ...TYPE.body, color: c.POPUP_TEXT },
  active: { ...WEIGHT.medium, color: c.INDICATOR },
}));
