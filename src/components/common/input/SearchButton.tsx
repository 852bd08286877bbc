import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface SearchButtonProps {
  placeholder: string;
  disabled?: boolean;
  onPress: () => void;
}

/** Looks like a search field, but is a button that opens the search. */
export function SearchButton({ placeholder, disabled, onPress }: SearchButtonProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable disabled={disabled} style={styles.field} onPress={onPress}>
      <Icon name="Search" size={20} color={styles.text.color} />
      <Text numberOfLines={1} style={styles.text}>
        {placeholder}
      </Text>
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    height: 46,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: c.SEARCH_BORDER,
    backgroundColor: c.SEARCH_BAR,
  },
  text: { flex: 1, ...TYPE.body, color: c.SUB_TEXT },
}));
