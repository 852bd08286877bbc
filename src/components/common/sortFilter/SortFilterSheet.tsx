import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { SheetFooter } from '@/components/common/sheet/SheetFooter';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import type { SortOrder } from '@/utils/sortOrder';
import { type SortMarks, SortRow } from './SortRow';
import {
  type SortFilterChoice,
  type SortKey,
  THREE_WAY,
  TWO_WAY,
  tapSortKey,
  tapTag,
} from './sortFilterChoice';

export interface SortFilterSheetProps {
  tags?: readonly string[];
  sortKeys?: readonly SortKey[];
  /** The current choice. The sheet works on a copy. */
  chosen?: Partial<SortFilterChoice>;
  /** Called by "Apply", or by each tap on a sort key if the sheet has no buttons. */
  onApply: (choice: SortFilterChoice) => void;
  /** If nothing is chosen, `onApply` gets the first key in the default order. */
  startsOnFirstKey?: boolean;
  /** Shows the buttons even if there are no tags. */
  alwaysButtons?: boolean;
  /** "Apply" without a tap before it only closes the sheet. */
  appliesOnlyChanges?: boolean;
  /** "Clear All" also applies the empty choice at once. */
  clearApplies?: boolean;
  /** The sort order after "Clear All". */
  clearedOrder?: SortOrder;
  onClear?: () => void;
  /** Called if the sheet is closed after "Clear All" without "Apply". */
  onLeftCleared?: () => void;
  /** `onApply` gets each key's `type`, and orders only switch between "Z-A" and "A-Z". Tags keep the offered order. */
  twoWay?: boolean;
  /** Other icons for some keys. */
  marks?: SortMarks;
  title?: string;
  tagsHeading?: string;
}

/** A sheet's content in which the client filters and sorts a list. */
export function SortFilterSheet(props: SortFilterSheetProps) {
  const { tags = [], sortKeys = [], twoWay = false, title, tagsHeading = 'Filter By' } = props;
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const cycle = twoWay ? TWO_WAY : THREE_WAY;
  const hasButtons = tags.length > 0 || props.alwaysButtons;
  const [choice, setChoice] = useState<SortFilterChoice>({
    optedSortBy: props.startsOnFirstKey && sortKeys[0] ? cycle.keyOf(sortKeys[0]) : '',
    optedSortOrder: cycle.unsorted,
    optedFilter: [],
    ...props.chosen,
  });
  const applied = useRef(choice);
  const whenClosed = useRef<() => void>(undefined);
  useEffect(() => () => whenClosed.current?.(), []);

  const apply = (next: SortFilterChoice) => {
    applied.current = next;
    whenClosed.current = undefined;
    const optedFilter = twoWay ? tags.filter((tag) => next.optedFilter.includes(tag)) : next.optedFilter;
    props.onApply({ ...next, optedFilter });
  };
  const sortBy = (key: SortKey) => {
    const next = tapSortKey(choice, key, cycle);
    setChoice(next);
    if (!hasButtons) apply(next);
  };
  const clear = () => {
    const cleared = {
      optedSortBy: '',
      optedSortOrder: props.clearedOrder ?? cycle.unsorted,
      optedFilter: [],
    };
    setChoice(cleared);
    whenClosed.current = props.onLeftCleared;
    props.onClear?.();
    if (props.clearApplies) apply(cleared);
  };
  const applyAndClose = () => {
    if (!props.appliesOnlyChanges || choice !== applied.current) apply(choice);
    closePopUp();
  };
  const orderOf = (key: SortKey) =>
    cycle.keyOf(key) === choice.optedSortBy && choice.optedSortOrder !== cycle.unsorted
      ? choice.optedSortOrder
      : undefined;

  const heading = (text: string, lesser = false) => (
    <Text accessibilityRole="header" style={lesser ? styles.subheading : styles.heading}>
      {text}
    </Text>
  );
  return (
    <View style={styles.content}>
      {title && heading(title)}
      {tags.length > 0 && (
        <View style={styles.section}>
          {heading(tagsHeading, !!title)}
          <View style={styles.tags}>
            {tags.map((tag) => (
              <FilterChip
                key={tag}
                tag={tag}
                checked={choice.optedFilter.includes(tag)}
                onPress={() => setChoice(tapTag(choice, tag))}
              />
            ))}
          </View>
        </View>
      )}
      {sortKeys.length > 0 && (
        <View style={hasButtons && styles.section}>
          {heading('Sorting')}
          {sortKeys.map((key) => (
            <SortRow
              key={key.dispName}
              sortKey={key}
              order={orderOf(key)}
              twoWay={twoWay}
              marks={props.marks}
              onPress={() => sortBy(key)}
            />
          ))}
        </View>
      )}
      {hasButtons && (
        <SheetFooter>
          <View style={[styles.content, styles.buttons]}>
            <Button outlined label="Clear All" style={styles.button} onPress={clear} />
            <Button label="Apply" style={styles.button} onPress={applyAndClose} />
          </View>
        </SheetFooter>
      )}
    </View>
  );
}

function FilterChip({ tag, checked, onPress }: { tag: string; checked: boolean; onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityRole="checkbox"
      accessibilityState={{ checked }}
      hitSlop={4}
      style={[styles.tag, checked && styles.chosenTag]}
      onPress={onPress}
    >
      <Text style={[styles.tagText, checked && styles.chosenText]}>{tag}</Text>
      {checked && <Icon name="Close" size={14} color={styles.chosenText.color} />}
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  content: { width: '90%', alignSelf: 'center' },
  section: { marginBottom: 16, paddingBottom: 8, borderBottomWidth: 1, borderColor: c.SEPERATOR_LINE },
  heading: { ...TYPE.heading, marginBottom: 4, color: c.POPUP_TEXT },
  subheading: { ...TYPE.smallStrong, marginTop: 8, color: c.SUB_TEXT },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingVertical: 10 },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 36,
    gap: 6,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: c.TAB_BORDER,
  },
  chosenTag: { borderColor: c.TAB_INDICATOR },
  tagText: { ...TYPE.small, color: c.FA_SUBTXT },
  chosenText: { color: c.FA_HEADTXT },
  buttons: { flexDirection: 'row', gap: 16 },
  button: { flex: 1 },
}));
