import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { screen } from '@/components/common/screen/screen';
import { SCREEN_ID } from '@/constants/screens';
import { useFundNavigation, useOpeningParams } from './fundRoutes';
import { useLook } from './look';
import { FundPage } from './pieces/FundPage';
import { noAction } from './pieces/noAction';

function TransactionDetails() {
  const look = useLook();
  const { navigate } = useFundNavigation();
  const { symDetails } = useOpeningParams<typeof SCREEN_ID.TRANSACTION_DETAILS>();
  const goToMfQuote = () => navigate(SCREEN_ID.MUTUAL_FUNDS_QUOTE, { symDetails });
  const goToRedeem = () => navigate(SCREEN_ID.SIP_OR_INVEST_OR_REDEEM, { symDetails, type: 'Redemption' });
  return (
    <FundPage
      title="Transaction Details"
      leave="close"
      footer={
        <>
          <Button label="INVEST MORE" onPress={noAction} />
          <View style={look.spread}>
            <Button outlined label="SWITCH FUND" style={styles.half} onPress={goToMfQuote} />
            <Button outlined label="REDEEM FUND" style={styles.half} onPress={goToRedeem} />
          </View>
        </>
      }
    />
  );
}

export const TransactionDetailsScreen = screen(TransactionDetails);

const styles = StyleSheet.create({ half: { flex: 1, paddingHorizontal: 6 } });
