/*
 * Lists the sample SIPs with name, amount and frequency. Tapping a row opens the detail screen and
 * hands it the whole SIP object as details, from which that screen takes the name.
 */
import { StyleSheet, View } from 'react-native';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { RowLine } from '@/components/common/list/RowLine';
import { screen } from '@/components/common/screen/screen';
import { SCREEN_ID } from '@/constants/screens';
import { useFundNavigation } from './fundRoutes';
import { useLook } from './look';
import { FundPage } from './pieces/FundPage';
import { SIPS } from './samples';

function ManageSip() {
  const look = useLook();
  const { navigate } = useFundNavigation();
  // Rows are keyed by name, so two SIPs with the same compName would clash, and React could mix up
  // their rows.
  return (
    <FundPage title="Manage SIP">
      <FlatList
        data={SIPS}
        keyExtractor={(sip) => sip.compName}
        ItemSeparatorComponent={RowLine}
        renderItem={({ item }) => (
          <Touchable style={look.block} onPress={() => navigate(SCREEN_ID.SIP_DETAILS, { details: item })}>
            <View style={look.spread}>
              <Text style={[look.name, styles.name]}>{item.compName}</Text>
              <View style={look.row}>
                <Text style={look.name}>{item.amount}</Text>
                <Icon name="FrontArrow" size={18} />
              </View>
            </View>
            <Text style={look.label}>Frequency: {item.frequency}</Text>
          </Touchable>
        )}
      />
    </FundPage>
  );
}

export const ManageSipScreen = screen(ManageSip);

/**
 * The name gets 70 percent of the row and may shrink further, so a long one wraps and leaves room
 * for the amount and the arrow.
 */
const styles = StyleSheet.create({ name: { width: '70%', flexShrink: 1 } });
