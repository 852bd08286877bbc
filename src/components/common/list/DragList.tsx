import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import ReorderableList, { reorderItems, useReorderableDrag } from 'react-native-reorderable-list';
import { SCROLL_DEFAULTS } from '@/components/common/base/ScrollView';
import { Touchable } from '@/components/common/base/Touchable';
import { tapGuard } from '@/components/common/base/tapGuard';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { dismissKeyboard } from '@/platform/keyboard';

interface DragListProps<Row> {
  rows: readonly Row[];
  /** Must stay the same when a row is moved. */
  keyOf: (row: Row) => string;
  /** For screen readers, after "Remove" and "Move". */
  nameOf: (row: Row) => string;
  /** The content between the two buttons. */
  renderRow: (row: Row) => ReactNode;
  onReorder: (rows: Row[]) => void;
  onRemove: (row: Row) => void;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

/** A list whose rows can be reordered by dragging their handle, and removed. */
export function DragList<Row>(props: DragListProps<Row>) {
  const { rows, keyOf, nameOf, renderRow, onReorder, onRemove, contentContainerStyle } = props;
  const styles = useStyles(sheet);
  return (
    <ReorderableList
      data={rows as Row[]}
      keyExtractor={keyOf}
      renderItem={({ item }) => (
        <DragRow name={nameOf(item)} onRemove={() => onRemove(item)}>
          {renderRow(item)}
        </DragRow>
      )}
      onReorder={({ from, to }) => onReorder(reorderItems([...rows], from, to))}
      {...SCROLL_DEFAULTS}
      style={styles.grown}
      contentContainerStyle={contentContainerStyle}
    />
  );
}

function DragRow({ name, onRemove, children }: { name: string; onRemove: () => void; children: ReactNode }) {
  const styles = useStyles(sheet);
  const drag = useReorderableDrag();
  const start = () => {
    // It covers the places below.
    dismissKeyboard();
    drag();
  };
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityLabel={`Remove ${name}`}
        style={styles.button}
        // Not as soon as it is touched: the next row would move under the finger and get the rest of the touch.
        onPress={() => tapGuard.pressInRow(onRemove)}
      >
        <Icon name="Delete" size={22} color={styles.remove.color} />
      </Touchable>
      <View style={[styles.grown, styles.content]}>{children}</View>
      <Touchable accessibilityLabel={`Move ${name}`} style={[styles.button, styles.handle]} onPressIn={start}>
        <Icon name="Sort" size={22} color={styles.grip.color} />
      </Touchable>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  grown: { flex: 1 },
  row: {
    flexDirection: 'row',
    minHeight: 64,
    paddingHorizontal: 8,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
    backgroundColor: c.BG_COLOR,
  },
  content: { justifyContent: 'center', gap: 4, paddingVertical: 10 },
  button: { width: 48, alignItems: 'center', justifyContent: 'center' },
  // Otherwise browsers scroll the page instead.
  handle: { touchAction: 'none' } as object,
  remove: { color: c.WATCHLIST_REMOVE },
  grip: { color: c.SUB_TEXT },
}));
