import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { screen } from '@/components/common/screen/screen';
import { SCREEN_ID } from '@/constants/screens';
import { type OrderMode, useFundNavigation, useOpeningParams } from '../fundRoutes';
import { DARK, useLook } from '../look';
import { FundPage } from '../pieces/FundPage';
import { FundTags } from '../pieces/FundRows';
import { Labelled } from '../pieces/Labelled';
import { noAction } from '../pieces/noAction';
import { QuoteSections } from './QuoteSections';

function MfQuote() {
  const look = useLook();
  const { navigate } = useFundNavigation();
  const { symDetails } = useOpeningParams<typeof SCREEN_ID.MUTUAL_FUNDS_QUOTE>();
  const order = (type: OrderMode) => navigate(SCREEN_ID.SIP_OR_INVEST_OR_REDEEM, { symDetails, type });
  return (
    <FundPage
      searchMark
      footer={
        <View style={look.spread}>
          <Button outlined label="Invest" style={look.half} onPress={() => order('Invest')} />
          <Button label="Start SIP" style={look.half} onPress={() => order('Create')} />
        </View>
      }
    >
      <ScrollView>
        <View style={look.block}>
          <Text style={look.fundName}>{symDetails?.companyName}</Text>
          <FundTags {...symDetails} />
        </View>
        <Returns />
        <KeyFacts />
        {/* The fund's web page belongs here, once it has an address. */}
        <QuoteSections />
      </ScrollView>
    </FundPage>
  );
}

function Returns() {
  const look = useLook();
  return (
    <View style={[look.block, look.spread]}>
      <View style={look.lines}>
        <Text style={look.label}>NAV as on 11-01-2023</Text>
        <Text style={look.fundName}>₹ 165.7979</Text>
        <Text style={[look.plain, styles.change]}>0.2 (0.118%)</Text>
      </View>
      <View style={[look.lines, styles.atEnd]}>
        <Text style={look.label}>CAGR Since Inception</Text>
        <Text style={[look.fundName, styles.growth]}>17.07%</Text>
        <Text style={look.label}>
          NIFTY 50 TRI <Text style={look.plain}>15.37%</Text>
        </Text>
      </View>
    </View>
  );
}

function KeyFacts() {
  const look = useLook();
  return (
    <View style={[look.block, look.spread]}>
      <Labelled label="Min. Invstment" value="₹ 500" />
      <View style={styles.line} />
      <Labelled label="Total Assets" value="14,372 Cr" />
      <View style={styles.line} />
      <View style={styles.withTip}>
        <Labelled label="Exit Load" value="10%" />
        <Touchable
          accessibilityLabel="About the exit load"
          style={[look.iconButton, styles.tip]}
          onPress={noAction}
        >
          <Picture name="ToolTip" size={16} />
        </Touchable>
      </View>
    </View>
  );
}

export const MfQuoteScreen = screen(MfQuote);

const styles = StyleSheet.create({
  change: { color: DARK.RED_TEXT },
  growth: { color: DARK.GREEN },
  atEnd: { alignItems: 'flex-end' },
  line: { width: 1, alignSelf: 'stretch', backgroundColor: DARK.LIGHT_BLACK_3 },
  withTip: { flexDirection: 'row' },
  tip: { marginTop: -14, marginLeft: -8, marginRight: -14 },
});
