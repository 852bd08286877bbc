import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { TextInput } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';

interface SearchBarProps {
  text: string;
  onChangeText: (text: string) => void;
  onCancel: () => void;
}

/** As high as the report's bar, in whose place it stands. */
export function SearchBar({ text, onChangeText, onCancel }: SearchBarProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        <TextInput
          autoFocus
          accessibilityLabel="Search Reports"
          placeholder="Search Reports"
          placeholderTextColor={styles.icon.color}
          autoComplete="off"
          autoCorrect={false}
          returnKeyType="done"
          style={styles.input}
          value={text}
          onChangeText={onChangeText}
        />
        {text !== '' && (
          <Touchable accessibilityLabel="Clear" style={styles.button} onPress={() => onChangeText('')}>
            <Icon name="SearchClose" size={20} color={styles.icon.color} />
          </Touchable>
        )}
      </View>
      <Touchable style={styles.button} onPress={onCancel}>
        <Text style={styles.cancel}>Cancel</Text>
      </Touchable>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  bar: { flexDirection: 'row', alignItems: 'center', height: 52, paddingLeft: '5%', paddingRight: '2%' },
  field: { flex: 1, flexDirection: 'row', borderRadius: 10, backgroundColor: c.SEARCH_BAR },
  input: { flex: 1, minWidth: 0, height: 40, paddingHorizontal: 14, ...TYPE.field, color: c.SEARCHFONT },
  icon: { color: c.SEARCH_ICON },
  button: { height: 40, justifyContent: 'center', paddingHorizontal: 12 },
  cancel: { ...TYPE.item, color: c.INDICATOR },
}));
