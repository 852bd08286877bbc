/*
 * Draws a controlled search field: the parent owns the text and is told of each edit and of focus
 * gained or lost, while nothing is stored here. The clear button shows only while there is text,
 * and reports through the same callback as typing does.
 */
import { View } from 'react-native';
import { TextInput } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';

interface SearchBarNewsProps {
  text: string;
  onChangeText: (text: string) => void;
  changeSearchFocus: (focused: boolean) => void;
}

export function SearchBarNews({ text, onChangeText, changeSearchFocus }: SearchBarNewsProps) {
  // The hint style is laid on no element. It only carries the theme's colour to the icons and the
  // placeholder, which take a colour and not a style.
  const styles = useStyles(sheet);
  return (
    <View style={styles.bar}>
      <Icon name="Search" size={20} color={styles.hint.color} />
      <TextInput
        accessibilityLabel="Search news"
        placeholder="Search for stocks, commodity…"
        placeholderTextColor={styles.hint.color}
        autoComplete="off"
        autoCorrect={false}
        returnKeyType="search"
        style={styles.input}
        value={text}
        onChangeText={onChangeText}
        onFocus={() => changeSearchFocus(true)}
        onBlur={() => changeSearchFocus(false)}
      />
      {text !== '' && (
        <Touchable accessibilityLabel="Clear" style={styles.clear} onPress={() => onChangeText('')}>
          <Icon name="SearchClose" size={20} color={styles.hint.color} />
        </Touchable>
      )}
    </View>
  );
}

/**
 * The bar has no height of its own; it gets this one from the input and the clear button.
 */
const HEIGHT = 40;

/**
 * The input takes the width that is left, and minWidth 0 lets it shrink so that the clear button
 * keeps its 44.
 */
const sheet = themedStyles((c) => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: '5%',
    marginTop: 12,
    paddingLeft: 12,
    borderRadius: 10,
    backgroundColor: c.SEARCH_BG_COLOR,
  },
  hint: { color: c.SUB_TEXT },
  input: {
    flex: 1,
    minWidth: 0,
    height: HEIGHT,
    paddingHorizontal: 10,
    paddingVertical: 0,
    ...TYPE.field,
    color: c.TAB_ACTIVE,
  },
  clear: { width: 44, height: HEIGHT, alignItems: 'center', justifyContent: 'center' },
}));
