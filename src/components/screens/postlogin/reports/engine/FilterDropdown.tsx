import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

const CUSTOM_DATE = 'Custom Date';

interface FilterDropdownProps {
  filters: readonly string[];
  optedFilter: string;
  onChangeFilter: (name: string) => void;
  onClose: () => void;
}

/** A drop-down with a report's named periods. */
export function FilterDropdown({ filters, optedFilter, onChangeFilter, onClose }: FilterDropdownProps) {
  const styles = useStyles(sheet);
  // Those of a reply that comes now would move the rows under the client's finger.
  const [names] = useState(() => [...new Set(filters)]);
  const row = (name: string) => {
    const custom = name === CUSTOM_DATE;
    const checked = name === optedFilter || (custom && optedFilter === 'custom');
    const { color } = checked ? styles.opted : styles.name;
    const pick = () => {
      onClose();
      if (custom || !checked) onChangeFilter(name);
    };
    return (
      <Touchable
        key={name}
        accessibilityRole="radio"
        accessibilityState={{ checked }}
        style={styles.row}
        onPress={pick}
      >
        {custom ? (
          <Icon name="Calendar" size={18} color={color} />
        ) : (
          <View style={[styles.ring, { borderColor: color }]}>{checked && <View style={styles.dot} />}</View>
        )}
        <Text numberOfLines={1} style={[styles.name, { color }]}>
          {name}
        </Text>
      </Touchable>
    );
  };
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel="Period" style={styles.list}>
      {names.map(row)}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  list: { paddingHorizontal: '5%', paddingVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', height: 46, gap: 12 },
  ring: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 9,
  },
  dot: { width: 9, height: 9, borderRadius: 4.5, backgroundColor: c.INDICATOR },
  name: { flex: 1, ...TYPE.item, color: c.FA_HEADTXT },
  opted: { color: c.INDICATOR },
}));
