/*
 * Lists the sample mandates above a footer button, each with its bank, reference number,
 * description and status. Nothing is kept in state, and the rows are plain views that don't react
 * to a tap. The status is drawn by a component shared with the SIP code, so it must be one that
 * component accepts.
 */
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { RowLine } from '@/components/common/list/RowLine';
import { screen } from '@/components/common/screen/screen';
import { MandateStatus } from '@/components/common/trading/sip/MandateList';
import { useLook } from './look';
import { FundPage } from './pieces/FundPage';
import { noAction } from './pieces/noAction';
import { MANDATES } from './samples';

function Mandates() {
  const look = useLook();
  // The reference number is the key, so a bank may stand in several rows but a number in only one.
  return (
    <FundPage title="Mandates" footer={<Button label="CREATE NEW MANDATE" onPress={noAction} />}>
      <FlatList
        data={MANDATES}
        keyExtractor={(mandate) => mandate.ref_No}
        ItemSeparatorComponent={RowLine}
        renderItem={({ item }) => (
          <View style={[look.block, look.spread]}>
            <View style={look.lines}>
              <Text style={look.name}>{item.bankName}</Text>
              <Text style={look.quiet}>{item.ref_No}</Text>
              <Text style={look.label}>{item.description}</Text>
            </View>
            <MandateStatus status={item.status} />
          </View>
        )}
      />
    </FundPage>
  );
}

export const MandatesScreen = screen(Mandates);
