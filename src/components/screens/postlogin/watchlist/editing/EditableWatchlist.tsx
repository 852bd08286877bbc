import { View } from 'react-native';
import { TextInput } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon, type IconName } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { NUMERIC_CONSTANTS } from '@/constants/validations';
import type { WatchlistGroup } from '@/store/watchlistStore';
import { TYPE, WEIGHT } from '@/utils/fonts';
import type { Renaming } from './useRenaming';

interface EditableWatchlistProps {
  group: WatchlistGroup;
  renaming: Renaming;
  onDelete: () => void;
}

/** A watchlist's name, which becomes a text field for renaming. */
export function EditableWatchlist({ group, renaming, onDelete }: EditableWatchlistProps) {
  const styles = useStyles(sheet);
  const { key, watchlistName } = group;
  if (renaming.listKey !== key) {
    return (
      <View style={styles.row}>
        <FittedText style={styles.name}>{watchlistName}</FittedText>
        <RowButton icon="Edit_1" label={`Rename ${watchlistName}`} onPress={() => renaming.start(group)} />
        <View style={styles.divider} />
        <RowButton icon="Trash" label={`Delete ${watchlistName}`} onPress={onDelete} />
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <TextInput
        autoFocus
        accessibilityLabel="Watchlist name"
        autoCapitalize="characters"
        autoComplete="off"
        autoCorrect={false}
        maxLength={NUMERIC_CONSTANTS.MAX_WATCHLIST_LENGTH}
        returnKeyType="done"
        style={[styles.name, styles.field]}
        value={renaming.name}
        onChangeText={renaming.change}
      />
      <RowButton icon="Tick_1" label="Save name" onPress={() => renaming.save(group)} />
      <View style={styles.divider} />
      <RowButton icon="Close_1" label="Keep old name" onPress={renaming.end} />
    </View>
  );
}

function RowButton({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable accessibilityLabel={label} style={styles.button} onPress={onPress}>
      <Icon name={icon} size={20} color={styles.icon.color} />
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 64,
    paddingLeft: '5%',
    paddingRight: 8,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  name: { flex: 1, minWidth: 0, marginRight: 12, ...TYPE.field, ...WEIGHT.medium, color: c.HEADER_TEXT },
  field: {
    height: 40,
    padding: 0,
    borderBottomWidth: 1,
    borderColor: c.INDICATOR,
  },
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  icon: { color: c.HEADER_TEXT },
  divider: { width: 1, height: 20, backgroundColor: c.SEPERATOR_LINE },
}));
