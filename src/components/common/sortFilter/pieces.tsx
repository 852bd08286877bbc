import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { SheetFooter } from '@/components/common/sheet/SheetFooter';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE, WEIGHT } from '@/utils/fonts';
import { type SortFilterChoice, tapTag } from './sortFilterChoice';

interface SectionProps {
  heading: string;
  /** Below the heading of another section. */
  lesser?: boolean;
  /** With a line under it. */
  lined?: boolean;
  children?: ReactNode;
}

export function Section({ heading, lesser, lined, children }: SectionProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.content, lined && styles.lined]}>
      <Text accessibilityRole="header" style={lesser ? styles.subheading : styles.heading}>
        {heading}
      </Text>
      {children}
    </View>
  );
}

interface FilterTagsProps {
  tags: readonly string[];
  choice: SortFilterChoice;
  onChange: (choice: SortFilterChoice) => void;
}

export function FilterTags({ tags, choice, onChange }: FilterTagsProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.tags}>
      {tags.map((tag) => {
        const checked = choice.optedFilter.includes(tag);
        return (
          <Touchable
            key={tag}
            accessibilityRole="checkbox"
            accessibilityState={{ checked }}
            hitSlop={4}
            style={[styles.tag, checked && styles.chosenTag]}
            onPress={() => onChange(tapTag(choice, tag))}
          >
            <Text style={[styles.tagText, checked && styles.chosenText]}>{tag}</Text>
            {checked && <Icon name="Close" size={14} color={styles.chosenText.color} />}
          </Touchable>
        );
      })}
    </View>
  );
}

interface SortRowProps {
  name: string;
  /** Empty while the list isn't sorted by this key. */
  order: string;
  mark: (color: string) => ReactNode;
  onPress: () => void;
}

export function SortRow({ name, order, mark, onPress }: SortRowProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityLabel={order ? `${name}, ${order}` : name}
      accessibilityState={{ selected: !!order }}
      style={styles.row}
      onPress={onPress}
    >
      <Text style={[styles.key, !!order && styles.activeKey]}>{name}</Text>
      {mark((order ? styles.activeKey : styles.key).color)}
    </Touchable>
  );
}

interface ApplyButtonsProps {
  onClear: () => void;
  onApply: () => void;
}

export function ApplyButtons({ onClear, onApply }: ApplyButtonsProps) {
  const styles = useStyles(sheet);
  return (
    <SheetFooter>
      <View style={[styles.content, styles.buttons]}>
        <Button outlined label="Clear All" style={styles.button} onPress={onClear} />
        <Button label="Apply" style={styles.button} onPress={onApply} />
      </View>
    </SheetFooter>
  );
}

const sheet = themedStyles((c) => ({
  content: { width: '90%', alignSelf: 'center' },
  lined: { marginBottom: 16, paddingBottom: 8, borderBottomWidth: 1, borderColor: c.SEPERATOR_LINE },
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
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, gap: 12 },
  key: { flex: 1, ...TYPE.body, color: c.FA_SUBTXT },
  activeKey: { ...WEIGHT.bold, color: c.TAB_ACTIVE_3 },
  buttons: { flexDirection: 'row', gap: 16 },
  button: { flex: 1 },
}));
