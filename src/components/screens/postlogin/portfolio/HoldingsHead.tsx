import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { SignedText } from '@/components/common/values/SignedText';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { goTo } from '@/services/navigation';
import { figures } from '@/utils/figures';
import { TYPE } from '@/utils/fonts';
import type { HoldingsSummary } from './portfolioRecords';

export function HoldingsTotals({ summary }: { summary: HoldingsSummary }) {
  const styles = useStyles(sheet);
  const line = (label: string, amount: string, gainLabel: string, gain: string, gainText: string) => (
    <View style={styles.line}>
      <View>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.amount}>{amount}</Text>
      </View>
      <View style={styles.gain}>
        <Text style={[styles.label, styles.right]}>{gainLabel}</Text>
        <FittedText style={[styles.amount, styles.right]}>
          <SignedText value={gain} text={gainText} />
        </FittedText>
      </View>
    </View>
  );
  const { totalPnL, dispTotalPnL, totalPnLPercent, dayPnL, dayPnLChPercent } = summary;
  return (
    <View style={styles.totals}>
      {line(
        'Curr Amt',
        summary.currentAmt,
        'Total P&L',
        totalPnL,
        figures`${dispTotalPnL} (${totalPnLPercent})`,
      )}
      <View style={styles.divider} />
      {line(
        'Invest Amt',
        summary.investmentAmt,
        "Today's P&L",
        dayPnL,
        figures`${dayPnL} (${dayPnLChPercent})`,
      )}
    </View>
  );
}

export function AuthoriseBanner() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.banner}>
      <Picture name="Edis_Shield" size={22} />
      <Text style={styles.bannerText}>{CONSTANT_VALUES.EDIS_POPUP_TITLE_TEXT}</Text>
      <Touchable style={styles.link} onPress={() => goTo(SCREEN_ID.SELL_STOCK_AUTHORISE)}>
        <Text style={styles.linkText}>AUTHORISE NOW</Text>
      </Touchable>
    </View>
  );
}

const BOX = { marginTop: 12, marginHorizontal: '5%' as const, paddingHorizontal: 14, borderRadius: 12 };

const sheet = themedStyles((c) => ({
  totals: { ...BOX, backgroundColor: c.LIGHTGREYBG },
  line: { flexDirection: 'row', gap: 12, paddingVertical: 12 },
  divider: { height: 1, backgroundColor: c.SEPERATOR_LINE },
  gain: { flex: 1 },
  right: { textAlign: 'right' },
  label: { ...TYPE.caption, color: c.SUB_TEXT },
  amount: { ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  banner: { ...BOX, flexDirection: 'row', alignItems: 'center', gap: 8, backgroundColor: c.AVAILABLE_TXT_BG },
  bannerText: { flex: 1, ...TYPE.small, color: c.HEADER_TEXT },
  link: { minHeight: 48, justifyContent: 'center' },
  linkText: { ...TYPE.captionStrong, color: c.INDICATOR },
}));
