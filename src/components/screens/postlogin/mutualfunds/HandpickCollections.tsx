/*
 * Shows one collection of funds: its name from the opening parameters, then a count and a return
 * period, then the fund rows. Only the rows are in the scroll view, so the part above them stays
 * in place. The count is fixed text and doesn't come from the list.
 */
import { StyleSheet, View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { DropDown } from '@/components/common/input/DropDown';
import { screen } from '@/components/common/screen/screen';
import type { SCREEN_ID } from '@/constants/screens';
import { TYPE } from '@/utils/fonts';
import { useOpeningParams } from './fundRoutes';
import { DARK, useLook } from './look';
import { FundPage } from './pieces/FundPage';
import { FundRows } from './pieces/FundRows';
import { noAction } from './pieces/noAction';
import { FUNDS } from './samples';

/**
 * Made once, so the drop-down gets the same array on each render.
 */
const RETURN_PERIODS = ['5Years'];

function HandpickCollections() {
  const look = useLook();
  // SCREEN_ID is imported as a type, which is enough here because it only picks the type of the
  // parameters.
  const { item } = useOpeningParams<typeof SCREEN_ID.HANDPICK_COLLECTIONS>();
  return (
    <FundPage searchMark>
      <View style={look.block}>
        <Text accessibilityRole="header" style={[TYPE.headline, styles.title]}>
          {item}
        </Text>
        <View style={look.spread}>
          <View style={styles.count}>
            <Text style={look.quiet}>
              <Text style={look.name}>25</Text> Funds
            </Text>
          </View>
          <View style={styles.period}>
            <Text style={look.label}>{'Returns : '}</Text>
            <DropDown values={RETURN_PERIODS} opted={undefined} selectedValue={noAction} />
          </View>
        </View>
      </View>
      <ScrollView>
        <FundRows funds={FUNDS} />
      </ScrollView>
    </FundPage>
  );
}

export const HandpickCollectionsScreen = screen(HandpickCollections);

/**
 * These styles are made once when the module loads, where no hook can run, so they take their
 * colours from DARK and not from useLook.
 */
const styles = StyleSheet.create({
  title: { color: DARK.HEADER_TEXT },
  count: { paddingHorizontal: 12, paddingVertical: 6, borderRadius: 10, backgroundColor: DARK.MINE_SHAFT },
  period: { gap: 4 },
});
