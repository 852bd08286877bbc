import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { SearchField } from '@/components/common/input/SearchField';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { dismissKeyboard } from '@/platform/keyboard';
import { TYPE } from '@/utils/fonts';

interface BarAction {
  label: string;
  onPress: () => void;
  disabled?: boolean;
}

interface SymbolSearchBarProps {
  text: string;
  onChangeText: (text: string) => void;
  placeholder?: string;
  /** The text button beside the field. */
  action?: BarAction;
  /** Shown before that one as "Cancel". */
  onCancel?: () => void;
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
  onCancel,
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
      {onCancel && <BarButton label="Cancel" onPress={onCancel} />}
      {action && <BarButton {...action} />}
    </View>
  );
}

function BarButton({ label, ...press }: BarAction) {
  const styles = useStyles(sheet);
  return (
    <Touchable style={styles.action} {...press}>
      <Text style={styles.actionText}>{label}</Text>
    </Touchable>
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
