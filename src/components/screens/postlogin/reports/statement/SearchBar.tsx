import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { SearchField } from '@/components/common/input/SearchField';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface SearchBarProps {
  text: string;
  onChangeText: (text: string) => void;
  onCancel: () => void;
}

/** As high as the report's bar, which it replaces. */
export function SearchBar({ text, onChangeText, onCancel }: SearchBarProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.bar}>
      <SearchField
        autoFocus
        placeholder="Search Reports"
        text={text}
        style={styles.field}
        onChangeText={onChangeText}
      />
      <Touchable style={styles.button} onPress={onCancel}>
        <Text style={styles.cancel}>Cancel</Text>
      </Touchable>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  bar: { flexDirection: 'row', alignItems: 'center', height: 52, paddingLeft: '5%', paddingRight: '2%' },
  field: { flex: 1, height: 40 },
  button: { height: 40, justifyContent: 'center', paddingHorizontal: 12 },
  cancel: { ...TYPE.item, color: c.INDICATOR },
}));
