import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';

interface ListToolsProps {
  filtered: boolean;
  /** Undefined while there is nothing to search. */
  onSearch: (() => void) | undefined;
  /** Undefined until the choices have come. */
  onFilter: (() => void) | undefined;
  /** At the left. */
  children?: ReactNode;
}

export function ListTools({ filtered, onSearch, onFilter, children }: ListToolsProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <View style={styles.left}>{children}</View>
      <Touchable accessibilityLabel="Search" disabled={!onSearch} style={styles.button} onPress={onSearch}>
        <Picture name="Search_Big_Lens" size={22} />
      </Touchable>
      <Touchable
        accessibilityLabel="Sort and filter"
        disabled={!onFilter}
        style={styles.button}
        onPress={onFilter}
      >
        <Picture name="Filter_Blue" size={22} />
      </Touchable>
      {filtered && <View role="img" accessibilityLabel="Filtered" style={styles.dot} />}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 48,
    paddingLeft: 20,
    paddingRight: 9,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  left: { flex: 1 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  dot: {
    position: 'absolute',
    top: 9,
    right: 15,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: c.RED_TEXT,
    pointerEvents: 'none',
  },
}));
