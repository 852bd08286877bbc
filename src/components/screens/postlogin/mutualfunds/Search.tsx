/*
 * Shows the fund search, with an input bar in place of the page's title. The typed text is kept
 * here and fed back to the bar, and Cancel goes back.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { screen } from '@/components/common/screen/screen';
import { SymbolSearchBar } from '@/components/common/symbolSearch/SymbolSearchBar';
import { goBack } from '@/services/navigation';
import { useLook } from './look';
import { FundPage } from './pieces/FundPage';

/**
 * Exported for the category screen, whose search button shows the same words as the field it leads
 * to.
 */
export const SEARCH_PLACEHOLDER = 'Search from1000+ mutual funds';

function Search() {
  const look = useLook();
  const [text, setText] = useState('');
  return (
    <FundPage
      header={
        <SymbolSearchBar
          placeholder={SEARCH_PLACEHOLDER}
          text={text}
          onChangeText={setText}
          action={{ label: 'Cancel', onPress: goBack }}
        />
      }
    >
      <View style={look.block}>
        <Text accessibilityRole="header" style={look.strong}>
          Recent Search
        </Text>
      </View>
    </FundPage>
  );
}

export const SearchScreen = screen(Search);
