import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { HorizontalBox, PickerBox } from '@/components/common/input/HorizontalBox';
import { Form } from '@/components/common/keyboard/Form';
import { PickOneList } from '@/components/common/list/PickOneList';
import { screen } from '@/components/common/screen/screen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { MandateList } from '@/components/common/trading/sip/MandateList';
import { SipDateGrid } from '@/components/common/trading/sip/SipDateGrid';
import { TermsFooter } from '@/components/common/trading/sip/TermsFooter';
import type { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { type OrderMode, useOpeningParams } from '../fundRoutes';
import { useLook } from '../look';
import { Chip } from '../pieces/Chip';
import { FundPage } from '../pieces/FundPage';
import { FundTags } from '../pieces/FundRows';
import { noAction } from '../pieces/noAction';
import { FREQUENCIES, MANDATE_OPTIONS } from '../samples';
import { Redemption } from './Redemption';

const TITLES: Record<OrderMode, string> = {
  Create: 'Create SIP',
  Invest: 'One- Time Investment',
  Redemption: 'Redemption',
};

function SipOrInvestOrRedeem() {
  const look = useLook();
  const { type: asked, symDetails } = useOpeningParams<typeof SCREEN_ID.SIP_OR_INVEST_OR_REDEEM>();
  const type = asked === 'Invest' || asked === 'Redemption' ? asked : 'Create';
  return (
    <FundPage title={TITLES[type]} ownFooter>
      <Form
        contentContainerStyle={look.block}
        footer={
          <TermsFooter terms={CONSTANT_VALUES.TERMS_AND_CONDITION_MF} label="SUBMIT" onPress={noAction} />
        }
      >
        <Text style={look.fundName}>{symDetails?.companyName}</Text>
        <FundTags type="EQUITY" cap="MID CAP" />
        <View style={styles.boxes}>
          {type === 'Create' && <SipBoxes />}
          {type === 'Invest' && <AmountBox label="Investment Amount" />}
          {type === 'Redemption' && <Redemption />}
        </View>
      </Form>
    </FundPage>
  );
}

/** The sheets only show the choices: none of them can be changed yet. */
function SipBoxes() {
  const look = useLook();
  const { openPopUp } = useSheet();
  const showMandates = () =>
    openPopUp(
      MandateList,
      { bankList: MANDATE_OPTIONS, selectedMethod: 'None' },
      { label: 'Mandate', maxHeight: '80%' },
    );
  const showFrequencies = () =>
    openPopUp(
      PickOneList,
      { options: FREQUENCIES.map((key) => ({ key, label: key })), chosen: 'Monthly', onPick: noAction },
      { label: 'SIP Frequency', maxHeight: '80%' },
    );
  const showDays = () =>
    openPopUp(SipDateGrid, { selectedDate: '10' }, { label: 'SIP Date', maxHeight: '80%' });
  return (
    <>
      <View style={styles.withNote}>
        <PickerBox
          headerText="Mandate"
          value="None"
          detail="Pay using payment gateway"
          onPress={showMandates}
        />
        <Touchable style={styles.note} onPress={noAction}>
          <Text style={look.link}>Manage Mandates</Text>
        </Touchable>
      </View>
      <AmountBox label="SIP Amount" />
      <View style={look.spread}>
        <PickerBox style={look.half} headerText="SIP Frequency" value="Monthly" onPress={showFrequencies} />
        <PickerBox style={look.half} headerText="SIP Date" value="10th" onPress={showDays} />
      </View>
    </>
  );
}

function AmountBox({ label }: { label: string }) {
  const look = useLook();
  return (
    <View style={styles.withNote}>
      <HorizontalBox headerText={label}>
        <Text style={look.fundName}>
          <Text style={look.plain}>{'₹ '}</Text>1000
        </Text>
        <Chip text="+ ₹ 1000" onPress={noAction} />
      </HorizontalBox>
      <Text style={[look.label, styles.note]}>Min. ₹1000 (multiple of ₹1.0)</Text>
    </View>
  );
}

export const SipOrInvestOrRedeemScreen = screen(SipOrInvestOrRedeem);

const styles = StyleSheet.create({
  boxes: { gap: 28, marginTop: 20 },
  withNote: { gap: 8 },
  note: { alignSelf: 'flex-end' },
});
