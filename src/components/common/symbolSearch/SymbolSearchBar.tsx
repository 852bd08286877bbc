import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { TextInput } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { dismissKeyboard } from '@/platform/keyboard';

interface SymbolSearchBarProps {
  text: string;
  onChangeText: (text: string) => void;
  placeholder?: string;
  /** The text button beside the field. */
  action?: { label: string; onPress: () => void; disabled?: boolean };
  /** Below a header instead of in its place. */
  inPage?: boolean;
  /** False for a field that is there all the time: the keyboard waits for a tap. */
  autoFocus?: boolean;
  onFocus?: () => void;
  /** In place of emptying the field and closing the keyboard. */
  onClear?: () => void;
}

/** Stands in place of a screen's header; the keyboard opens with it. */
export function SymbolSearchBar({
  text,
  onChangeText,
  placeholder = 'Add or Search stocks',
  action,
  inPage,
  autoFocus = true,
  onFocus,
  onClear,
}: SymbolSearchBarProps) {
  const styles = useStyles(sheet);
  const { top } = useSafeAreaInsets();
  const clear = () => {
    onChangeText('');
    dismissKeyboard();
  };
  return (
    <View
      style={[
        styles.bar,
        !action && styles.alone,
        inPage ? styles.inPage : { paddingTop: top, height: Math.max(85, top + 62) },
      ]}
    >
      <View style={styles.field}>
        <Icon name="Search" size={20} color={styles.icon.color} />
        <TextInput
          autoFocus={autoFocus}
          accessibilityLabel={placeholder}
          placeholder={placeholder}
          placeholderTextColor={styles.icon.color}
          autoComplete="off"
          autoCorrect={false}
          returnKeyType="done"
          style={styles.input}
          value={text}
          onChangeText={onChangeText}
          onFocus={onFocus}
        />
        {text !== '' && (
          <Touchable accessibilityLabel="Clear" style={styles.clear} onPress={onClear ?? clear}>
            <Icon name="SearchClose" size={20} color={styles.icon.color} />
          </Touchable>
        )}
      </View>
      {action && (
        <Touchable disabled={action.disabled} style={styles.action} onPress={action.onPress}>
          <Text style={styles.actionText}>{action.label}</Text>
        </Touchable>
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: '5%',
    borderBottomWidth: 1,
    borderColor: c.HEADER_BORDER,
    backgroundColor: c.HEADER,
  },
  inPage: { height: 70 },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 46,
    paddingLeft: 14,
    borderRadius: 10,
    backgroundColor: c.SEARCH_BAR,
  },
  alone: { paddingRight: '5%' },
  icon: { color: c.SEARCH_ICON },
  input: {
    flex: 1,
    minWidth: 0,
    height: 46,
    paddingHorizontal: 10,
    ...TYPE.field,
    color: c.SEARCHFONT,
  },
  clear: { width: 44, height: 46, alignItems: 'center', justifyContent: 'center' },
  // Wide enough for either label, so that the field keeps its width when the label changes.
  action: { width: 80, height: 46, alignItems: 'center', justifyContent: 'center' },
  actionText: { ...TYPE.item, color: c.SEARCH_DONE },
}));
