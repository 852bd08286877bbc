/*
 * Shows funds of one type, with chips to choose a category. The opening parameters give the title
 * and the first choice; from then on the choice and the open panel are local state, and the chips
 * are drawn from these two values. The result count and the listed funds are fixed and don't
 * follow the choice.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { SearchButton } from '@/components/common/input/SearchButton';
import { screen } from '@/components/common/screen/screen';
import { SCREEN_ID } from '@/constants/screens';
import { useFundNavigation, useOpeningParams } from './fundRoutes';
import { useLook } from './look';
import { Chip } from './pieces/Chip';
import { Divider } from './pieces/Divider';
import { FundPage } from './pieces/FundPage';
import { FundRows } from './pieces/FundRows';
import { noAction } from './pieces/noAction';
import { SEARCH_PLACEHOLDER } from './Search';
import { CATEGORIES, RESULTS } from './samples';

function Category() {
  const look = useLook();
  const { navigate } = useFundNavigation();
  const { type, filter } = useOpeningParams<typeof SCREEN_ID.MUTUAL_FUNDS_CATEGORY>();
  // No category is kept as undefined, whether it comes from the filter "All" or from a deleted
  // chip. Opened with "Mid-Cap", the screen shows that chip with a way to delete it; opened with
  // "All", it shows the active All chip beside a "+". The filter counts only for the first render.
  const [selected, setSelected] = useState(filter === 'All' ? undefined : filter);
  // Only the "+" chip opens the panel, and it is there only while no category is chosen, so an
  // open panel means that selected is undefined.
  const [panelOpen, setPanelOpen] = useState(false);
  // Each change of the choice comes through here, so the panel can't stay open beside a chosen
  // category. Without an argument it goes back to All, which is also how the All chip closes an
  // open panel.
  const select = (category?: string) => {
    setSelected(category);
    setPanelOpen(false);
  };

  return (
    <FundPage title={type}>
      <View style={look.block}>
        <SearchButton
          placeholder={SEARCH_PLACEHOLDER}
          onPress={() => navigate(SCREEN_ID.MUTUAL_FUNDS_SEARCH)}
        />
        <View style={styles.chips}>
          {selected === undefined && !panelOpen ? (
            <Chip text="All" active onDelete={noAction} />
          ) : (
            <Chip text="All" onPress={() => select()} />
          )}
          {selected === undefined ? (
            <Chip
              text="+"
              label="Choose a category"
              active={panelOpen}
              onPress={() => setPanelOpen(!panelOpen)}
            />
          ) : (
            <Chip text={selected} active onDelete={() => select()} />
          )}
        </View>
        {panelOpen && (
          <View role="group" accessibilityLabel="Categories" style={styles.chips}>
            {CATEGORIES.map((category) => (
              <Chip key={category} text={category} onPress={() => select(category)} />
            ))}
          </View>
        )}
      </View>
      {panelOpen && <Divider />}
      <View style={[look.spread, styles.results]}>
        <Text style={look.quiet}>200 Results</Text>
        <Touchable accessibilityLabel="Filter" style={[look.iconButton, styles.filter]} onPress={noAction}>
          <Picture name="Filter_Blue" size={20} />
        </Touchable>
      </View>
      <ScrollView>
        <FundRows funds={RESULTS} />
      </ScrollView>
    </FundPage>
  );
}

export const CategoryScreen = screen(Category);

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  results: { paddingHorizontal: '5%' },
  filter: { marginRight: -12 },
});
