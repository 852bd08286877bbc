import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { SearchField } from '@/components/common/input/SearchField';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { dismissKeyboard } from '@/platform/keyboard';

interface SymbolSearchBarProps {
  text: string;
  onChangeText: (text: string) => void;
  placeholder?: string;
  /** The text button beside the field. */
  action?: { label: string; onPress: () => void; disabled?: boolean };
  /** Shown below a header instead of as the header. */
  inPage?: boolean;
  /** False for a field that is always visible. */
  autoFocus?: boolean;
  onFocus?: () => void;
  /** Instead of clearing the field and closing the keyboard. */
  onClear?: () => void;
}

/** A search field as a screen's header. */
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
      <SearchField
        autoFocus={autoFocus}
        placeholder={placeholder}
        text={text}
        style={styles.field}
        onChangeText={onChangeText}
        onFocus={onFocus}
        onClear={onClear ?? clear}
      />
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
  field: { flex: 1 },
  alone: { paddingRight: '5%' },
  // Wide enough for either label, so that the field keeps its width when the label changes.
  action: { width: 80, height: 46, alignItems: 'center', justifyContent: 'center' },
  actionText: { ...TYPE.item, color: c.SEARCH_DONE },
}));
