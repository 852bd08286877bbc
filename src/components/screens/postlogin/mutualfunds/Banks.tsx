/*
 * Shows the sample banks as a group of radio rows, one of which is ticked. The choice is kept in
 * the component's state, so it lasts only as long as the screen is mounted.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { RowLine } from '@/components/common/list/RowLine';
import { screen } from '@/components/common/screen/screen';
import { useLook } from './look';
import { FundPage } from './pieces/FundPage';
import { BANKS } from './samples';

function Banks() {
  const look = useLook();
  // The first bank starts out ticked; with no banks this is undefined and there is nothing to
  // tick. The bank's name is both the choice and the row's key, so names must differ, or two rows
  // would be ticked together. The list also gets the choice as extraData, because its data stays
  // the same array when another bank is tapped.
  const [selected, setSelected] = useState(BANKS[0]?.bankName);
  return (
    <FundPage title="Banks">
      <FlatList
        role="radiogroup"
        accessibilityLabel="Banks"
        data={BANKS}
        extraData={selected}
        keyExtractor={(bank) => bank.bankName}
        ItemSeparatorComponent={RowLine}
        renderItem={({ item: { bankName, bankAccNo } }) => (
          <Touchable
            accessibilityRole="radio"
            accessibilityState={{ checked: bankName === selected }}
            style={[look.block, look.spread]}
            onPress={() => setSelected(bankName)}
          >
            <View style={look.lines}>
              <Text style={look.name}>{bankName}</Text>
              <Text style={look.quiet}>{bankAccNo}</Text>
            </View>
            {bankName === selected && <Picture name="Tick_1" />}
          </Touchable>
        )}
      />
    </FundPage>
  );
}

export const BanksScreen = screen(Banks);
