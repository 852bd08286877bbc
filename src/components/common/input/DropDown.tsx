import { useRef, useState } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { Modal } from '@/components/common/base/Modal';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon, type IconName } from '@/components/common/icons';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE, WEIGHT } from '@/utils/fonts';
import { heightPer, widthPer } from '@/utils/sizes';

interface DropDownProps {
  values: readonly string[];
  /** The chosen value. Default: the first one. */
  opted: string | undefined;
  selectedValue: (value: string) => void;
  /** What the closed drop-down shows for the chosen value. */
  shortened?: (value: string) => string;
  /** The open list keeps every value in its place, the chosen one too. */
  keepsOrder?: boolean;
  /** Smaller and without a border, for the head of a table. */
  compact?: boolean;
}

interface Place {
  x: number;
  y: number;
  width: number;
}

const ROW = 44;
const MARGIN = 16;

/** A drop-down with a few texts. The open list is a modal, and a tap outside closes it. */
export function DropDown(props: DropDownProps) {
  const { values, opted, selectedValue, shortened, keepsOrder, compact } = props;
  const styles = useStyles(sheet);
  const head = useRef<View>(null);
  const [place, setPlace] = useState<Place>();
  const chosen = opted || values[0] || 'No data';
  const [top = chosen, ...below] = keepsOrder
    ? values
    : [chosen, ...values.filter((value) => value !== chosen)];

  const close = () => setPlace(undefined);
  useOnBlur(close);
  const choose = (value: string) => {
    close();
    if (value !== chosen) selectedValue(value);
  };

  const text = (value: string, shown = value) => (
    <Text
      numberOfLines={1}
      style={[
        value === chosen ? styles.chosen : styles.value,
        { fontSize: TYPE[compact ? 'caption' : 'small'].fontSize },
      ]}
    >
      {shown}
    </Text>
  );
  const arrow = (name: IconName) => <Icon name={name} size={compact ? 18 : 20} color={styles.chosen.color} />;
  const entry = (value: string, style?: ViewStyle) => (
    <Touchable
      key={value}
      accessibilityRole="menuitem"
      style={[styles.entry, style]}
      onPress={() => choose(value)}
    >
      {text(value)}
    </Touchable>
  );
  return (
    <View ref={head} collapsable={false} style={styles.place}>
      <Touchable
        accessibilityState={{ expanded: place !== undefined }}
        disabled={values.length < 2}
        style={[styles.head, styles.box, compact && styles.borderless]}
        onPress={() => head.current?.measureInWindow((x, y, width) => setPlace({ x, y, width }))}
      >
        {text(chosen, shortened?.(chosen))}
        {arrow('DownArrow')}
      </Touchable>
      <Modal label="Choices" visible={place !== undefined} transparent animationType="none" onBack={close}>
        {place && (
          <View style={[styles.box, styles.open, placeOfList(place, below.length)]}>
            {keepsOrder ? (
              <Touchable accessibilityLabel="Fold list" style={styles.fold} onPress={close}>
                {arrow('UpArrow')}
              </Touchable>
            ) : (
              <Touchable style={styles.head} onPress={close}>
                {text(chosen)}
                {arrow('UpArrow')}
              </Touchable>
            )}
            <ScrollView role="menu">
              {keepsOrder && entry(top, styles.besideArrow)}
              {below.map((value) => entry(value, keepsOrder ? styles.divided : undefined))}
            </ScrollView>
          </View>
        )}
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Close list"
          style={StyleSheet.absoluteFill}
          onPress={close}
        />
      </Modal>
    </View>
  );
}

/** Covers the drop-down, extends towards the centre of the screen, and always stays on it. */
function placeOfList({ x, y, width }: Place, entries: number) {
  const lowest = heightPer(100) - MARGIN - ROW * (entries + 1);
  const toTheLeft = x + width / 2 > widthPer(50);
  return {
    top: Math.max(MARGIN, Math.min(y, lowest)),
    maxHeight: heightPer(100) - 2 * MARGIN,
    minWidth: width,
    maxWidth: widthPer(100) - 2 * MARGIN,
    ...(toTheLeft ? { right: widthPer(100) - x - width } : { left: x }),
  };
}

const sheet = themedStyles((c) => ({
  place: { alignSelf: 'flex-end', maxWidth: '100%' },
  box: { borderWidth: 1, borderRadius: 8, borderColor: c.KEY_BORDER },
  borderless: { borderColor: 'transparent', gap: 2 },
  open: { position: 'absolute', zIndex: 1, backgroundColor: c.DROPDOWN_BG },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: ROW, paddingHorizontal: 10, gap: 10 },
  chosen: { flexGrow: 1, flexShrink: 1, ...WEIGHT.medium, color: c.TAB_ACTIVE },
  fold: {
    position: 'absolute',
    zIndex: 1,
    right: 0,
    height: ROW,
    justifyContent: 'center',
    paddingHorizontal: 10,
  },
  entry: { minHeight: ROW, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10 },
  besideArrow: { marginRight: ROW },
  divided: { borderTopWidth: 0.5, borderColor: c.REPORT_PORTFOLIO_SEPERATOR },
  value: { flexShrink: 1, ...WEIGHT.regular, color: c.FA_SUBTXT },
}));
