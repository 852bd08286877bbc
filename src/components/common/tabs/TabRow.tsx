import { Animated, View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useCentred } from '@/components/common/motion/useCentred';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

export interface Tab<Key extends string> {
  key: Key;
  label: string;
  /** Hidden if it is empty or zero. */
  count?: number | string;
}

export interface TabRowProps<Key extends string> {
  tabs: readonly Tab<Key>[];
  chosen: Key;
  /** Also called for the chosen tab. */
  onChoose: (key: Key) => void;
  /** Underlined for the pages of a screen, pills for the tabs inside such a page. */
  look?: 'underlined' | 'pills';
  /**
   * Tabs of equal width that fill the row, with a short line under the chosen one. Default: as wide as their labels, in a
   * row that scrolls.
   */
  fixed?: boolean;
  /** For fixed tabs whose line moves: where it is, counted in tabs. By default it is under the chosen tab. */
  position?: Animated.Value;
}

const HEIGHT = { underlined: 46, pills: 55 } as const;

/** A row of tabs. */
export function TabRow<Key extends string>(props: TabRowProps<Key>) {
  const { tabs, chosen, onChoose, look = 'underlined', fixed, position } = props;
  const styles = useStyles(sheet);
  const centred = useCentred(chosen, onChoose);

  const Label = look === 'pills' ? Pill : Underlined;
  const row = (
    <View
      accessibilityRole="tablist"
      style={[styles.row, look === 'pills' ? styles.pills : !fixed && styles.inset]}
    >
      {tabs.map(({ key, label, count }) => (
        <Touchable
          key={key}
          accessibilityRole="tab"
          accessibilityState={{ selected: key === chosen }}
          style={[styles.tab, fixed && styles.shared]}
          {...centred.choice(key)}
        >
          <Label
            label={label}
            count={count && count !== '0' ? count : undefined}
            chosen={key === chosen}
            lined={!position}
            fixed={fixed}
          />
        </Touchable>
      ))}
    </View>
  );
  return (
    <View style={[{ height: HEIGHT[look] }, look === 'underlined' && styles.line]}>
      {position && (
        <Animated.View
          style={[
            styles.movingLine,
            {
              width: `${100 / tabs.length}%`,
              left: position.interpolate({ inputRange: [0, tabs.length], outputRange: ['0%', '100%'] }),
            },
          ]}
        />
      )}
      {fixed ? row : <ScrollView {...centred.row}>{row}</ScrollView>}
    </View>
  );
}

type LabelProps = Omit<Tab<string>, 'key'> & { chosen: boolean; lined: boolean; fixed?: boolean };

function Underlined({ label, count, chosen, lined, fixed }: LabelProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.underlined}>
      {chosen && lined && (
        <View style={styles.underline}>
          <View style={[styles.indicator, fixed && styles.short]} />
        </View>
      )}
      <Text numberOfLines={1} style={[styles.label, chosen && styles.chosenLabel]}>
        {label}
      </Text>
      {count !== undefined && <Text style={[styles.badge, chosen && styles.chosenBadge]}>{count}</Text>}
    </View>
  );
}

function Pill({ label, count, chosen }: LabelProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.pill, chosen && styles.chosenPill]}>
      <Text numberOfLines={1} style={[styles.pillLabel, chosen && styles.chosenPillLabel]}>
        {count === undefined ? label : `${label} (${count})`}
      </Text>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  line: { borderBottomWidth: 1, borderColor: c.SEPERATOR_LINE },
  row: { flexGrow: 1, flexDirection: 'row' },
  inset: { paddingHorizontal: 4 },
  pills: { gap: 8, paddingHorizontal: 16 },
  tab: { justifyContent: 'center' },
  shared: { flex: 1 },
  underlined: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    // The four segments fit a screen of 360.
    paddingHorizontal: 12,
  },
  // Has no padding, which phones would take off the line's third.
  underline: { position: 'absolute', bottom: 0, left: 0, right: 0, alignItems: 'center' },
  indicator: { width: '100%', height: 2, backgroundColor: c.TAB_INDICATOR },
  short: { width: '33.33%' },
  movingLine: { position: 'absolute', bottom: 0, height: 2, backgroundColor: c.TAB_INDICATOR },
  label: { ...TYPE.item, flexShrink: 1, color: c.PLACEHOLDER_TEXT },
  chosenLabel: { color: c.TAB_ACTIVE_2 },
  badge: {
    ...TYPE.tag,
    flexShrink: 0,
    minWidth: 20,
    paddingVertical: 3,
    paddingHorizontal: 5,
    borderRadius: 10,
    overflow: 'hidden',
    textAlign: 'center',
    color: c.HEADER_TEXT,
    backgroundColor: c.SWITCH_BG_COLOR,
  },
  chosenBadge: { color: c.TOGGLE_TXT, backgroundColor: c.TAB_INDICATOR },
  pill: {
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderRadius: 17,
    borderWidth: 1,
    borderColor: c.TAB_BORDER,
  },
  chosenPill: { borderColor: c.TAB_ACTIVE_3, backgroundColor: c.AVAILABLE_TXT_BG },
  pillLabel: { ...TYPE.smallStrong, textAlign: 'center', color: c.INACTIVE_TAB_TEXT },
  chosenPillLabel: { color: c.TAB_ACTIVE_3 },
}));
