import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { TextInput } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { HorizontalBox } from '@/components/common/input/HorizontalBox';
import { SegmentToggle } from '@/components/common/input/SegmentToggle';
import { TYPE } from '@/utils/fonts';
import { DARK, useLook } from '../look';
import { CREDIT_BANK } from '../samples';

const MEASURES = [
  { key: 'amount', label: 'AMOUNT' },
  { key: 'units', label: 'UNITS' },
];

export function Redemption() {
  const look = useLook();
  const [measure, setMeasure] = useState('amount');
  const [quantity, setQuantity] = useState('1000');
  const [redeemAll, setRedeemAll] = useState(false);
  return (
    <>
      <HorizontalBox>
        <View style={styles.panel}>
          <SegmentToggle
            label="Redeem by"
            options={MEASURES}
            chosen={measure}
            onChoose={setMeasure}
            style={styles.centred}
          />
          <TextInput
            accessibilityLabel="Quantity"
            keyboardType="number-pad"
            style={[TYPE.field, styles.quantity, styles.centred]}
            value={quantity}
            onChangeText={setQuantity}
          />
          <View style={look.spread}>
            <Text style={[look.label, look.fill]}>
              Available Amount : <Text style={look.plain}>₹25,000</Text>
            </Text>
            <Touchable
              accessibilityRole="checkbox"
              accessibilityState={{ checked: redeemAll }}
              hitSlop={12}
              style={look.row}
              onPress={() => setRedeemAll(!redeemAll)}
            >
              <Picture name={redeemAll ? 'BlueTickBox' : 'SquareBox'} size={20} />
              <Text style={look.plain}>Redeem All</Text>
            </Touchable>
          </View>
        </View>
      </HorizontalBox>
      <HorizontalBox headerText="Credit Bank">
        <View style={look.lines}>
          <Text style={look.strong}>{CREDIT_BANK}</Text>
          <Text style={look.label}>Expected transfer by 18th January</Text>
        </View>
      </HorizontalBox>
    </>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1, gap: 20, paddingVertical: 8, paddingRight: 8 },
  centred: { alignSelf: 'center' },
  quantity: {
    width: '50%',
    height: 44,
    borderBottomWidth: 1,
    borderColor: DARK.LIGHT_BLACK_3,
    textAlign: 'center',
    color: DARK.HEADER_TEXT,
  },
});
