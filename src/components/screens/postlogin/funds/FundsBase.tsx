import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { Backdrop } from '@/components/common/icons';
import { RetryLine } from '@/components/common/list/RetryLine';
import { useServerData } from '@/components/common/load/useServerData';
import { screen } from '@/components/common/screen/screen';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { useScreen } from '@/components/common/screen/useScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { useLastBalance } from '@/components/common/trading/useBalance';
import { FittedText } from '@/components/common/values/FittedText';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { SCREEN_ID } from '@/constants/screens';
import { logAnalyticsEvent } from '@/platform/analytics';
import { tradingBalance } from '@/services/accountCalls';
import { MARGIN_LIMITS } from '@/services/marginLimits';
import { goBack, goTo } from '@/services/navigation';
import { storeFundsBalance } from '@/store/fundsStore';
import { rootStore } from '@/store/rootStore';
import { TYPE, WEIGHT } from '@/utils/fonts';
import { PaymentReminder } from './payIn/PaymentReminder';

function showStatement() {
  goTo(SCREEN_ID.MARGIN_REPORT);
  logAnalyticsEvent(ANALYTICS_IDS.FUNDS_MARGIN_STATEMENT);
}

function showHistory() {
  goTo(SCREEN_ID.TRANSACTION_HISTORY);
  logAnalyticsEvent(ANALYTICS_IDS.FUNDS_TRANSACTION_HISTORY);
}

function FundsBase() {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const { onFailureResp } = useScreen();
  const balance = useLastBalance();
  const margin = useServerData({
    load: ({ renewed }) => renewed(MARGIN_LIMITS),
    changedBy: 'funds',
    emptyInfoIDs: [],
    // If the reply names no balance, the last one mustn't stay here.
    onData: (limits) => rootStore.dispatch(storeFundsBalance(tradingBalance(limits) ?? '')),
    onFailure: onFailureResp,
  });
  useLoaderWhile(margin.state === 'loading' || margin.pending === 'focus');

  return (
    <Backdrop name="Funds_Bg1" style={styles.half}>
      <View style={styles.half}>
        <NavigationHeader seeThrough leave="close" title="Funds" onLeave={goBack} />
        <View style={styles.margin}>
          <Text style={styles.label}>Margin Available to Trade</Text>
          <FittedText style={styles.balance}>
            {Number.isNaN(Number.parseFloat(balance)) ? (
              ' '
            ) : (
              <>
                <Text style={TYPE.figure}>{'₹ '}</Text>
                {balance}
              </>
            )}
          </FittedText>
          <Touchable accessibilityRole="link" style={styles.link} onPress={showStatement}>
            <Text style={styles.linkText}>Margin Statement</Text>
          </Touchable>
          {margin.stale && !margin.pending && (
            <RetryLine text="The latest balance could not be loaded." onRetry={margin.reload} />
          )}
        </View>
      </View>
      <View style={styles.half}>
        <View style={[styles.panel, { paddingBottom: bottom }]}>
          <PaymentReminder />
          <Button label="ADD FUNDS" tone="buy" onPress={() => goTo(SCREEN_ID.ADD_FUNDS)} />
          <Button label="WITHDRAW FUNDS" onPress={() => goTo(SCREEN_ID.TRANSFER_FUNDS)} />
          <Button outlined label="TRANSACTION HISTORY" onPress={showHistory} />
        </View>
      </View>
    </Backdrop>
  );
}

export const FundsBaseScreen = screen(FundsBase);

const sheet = themedStyles((c) => ({
  half: { flex: 1 },
  margin: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10, paddingHorizontal: '5%' },
  label: { ...TYPE.body, color: c.DEVICEAUTH_DESCTXT },
  balance: { ...TYPE.display, ...WEIGHT.bold, color: c.HEADER_TEXT },
  link: { minHeight: 44, justifyContent: 'center' },
  linkText: { ...TYPE.item, textDecorationLine: 'underline', color: c.INDICATOR },
  panel: { flex: 1, justifyContent: 'center', gap: 18, paddingHorizontal: '5%' },
}));
