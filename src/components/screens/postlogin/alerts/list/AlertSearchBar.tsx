import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { TextInput } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { VALIDATIONS } from '@/constants/validations';
import { dismissKeyboard } from '@/platform/keyboard';

const PLACEHOLDER = 'Search alert';

/** Narrows the list. A character that no symbol has is refused. */
export function AlertSearchBar({ text, onChange }: { text: string; onChange: (text: string) => void }) {
  const styles = useStyles(sheet);
  const [searching, setSearching] = useState(false);
  const type = (typed: string) => {
    const next = typed.trimStart();
    if (next === '' || VALIDATIONS.SEARCH.test(next)) onChange(next);
  };
  const end = () => {
    dismissKeyboard();
    setSearching(false);
    onChange('');
  };
  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        <Icon name="Search" size={20} color={styles.icon.color} />
        <TextInput
          accessibilityLabel={PLACEHOLDER}
          placeholder={PLACEHOLDER}
          placeholderTextColor={styles.icon.color}
          autoComplete="off"
          autoCorrect={false}
          style={styles.input}
          value={text}
          onChangeText={type}
          onFocus={() => setSearching(true)}
        />
        {text !== '' && (
          <Touchable accessibilityLabel="Clear" style={styles.button} onPress={end}>
            <Icon name="SearchClose" size={20} color={styles.icon.color} />
          </Touchable>
        )}
      </View>
      {searching && (
        <Touchable style={styles.button} onPress={end}>
          <Text style={styles.cancel}>Cancel</Text>
        </Touchable>
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  bar: { flexDirection: 'row', gap: 12, marginHorizontal: '5%', marginVertical: 12 },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 14,
    borderRadius: 10,
    backgroundColor: c.SEARCH_BAR,
  },
  icon: { color: c.SEARCH_ICON },
  input: { flex: 1, minWidth: 0, height: 46, paddingHorizontal: 10, ...TYPE.field, color: c.SEARCHFONT },
  button: { minWidth: 44, height: 46, alignItems: 'center', justifyContent: 'center' },
  cancel: { ...TYPE.item, color: c.SEARCH_DONE },
}));
