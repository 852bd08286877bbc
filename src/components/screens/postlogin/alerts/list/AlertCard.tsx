import { memo } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useLive } from '@/components/common/live/useLive';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { PriceText } from '@/components/common/values/PriceText';
import { SignedText } from '@/components/common/values/SignedText';
import { TYPE } from '@/constants/fonts';
import type { AlertRecord } from '@/utils/alerts';
import { inrFormat } from '@/utils/numbers';
import { type AlertSubject, subjectOfAlert } from '../alertSymbol';
import { type AlertGroup, lastActionText, ruleText } from './alertList';
import { StatusBadge } from './StatusBadge';

interface AlertCardProps {
  group: AlertGroup;
  onOpen: (alert: AlertRecord) => void;
}

/** All alerts of one instrument, under its live price. */
export const AlertCard = memo(function AlertCard({ group, onOpen }: AlertCardProps) {
  const styles = useStyles(sheet);
  const { sym, companyName, dispSym, baseSym } = group[0].symbol;
  return (
    <View role="group" accessibilityLabel={`${dispSym} ${sym.exc}`} style={styles.card}>
      <View style={styles.row}>
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {sym.asset === 'equity' ? companyName : dispSym}
          </Text>
          <Text numberOfLines={1} style={styles.symbol}>
            {baseSym} <Text style={styles.exchange}>{sym.exc}</Text>
          </Text>
        </View>
        <CardPrice subject={subjectOfAlert(group[0])} />
      </View>
      {group.map((alert) => (
        <Touchable key={alert.alertID} style={[styles.row, styles.line]} onPress={() => onOpen(alert)}>
          <View style={styles.words}>
            <Text style={styles.rule}>{ruleText(alert)}</Text>
            <Text style={styles.date}>{lastActionText(alert, 'actionDate')}</Text>
          </View>
          <StatusBadge enabled={alert.enable === 'true'} />
        </Touchable>
      ))}
    </View>
  );
});

/** The one part of a card that a price redraws. */
function CardPrice({ subject }: { subject: AlertSubject }) {
  const styles = useStyles(sheet);
  const { asset, exc } = subject.sym;
  const changeDecimals = asset === 'equity' || exc === 'MCX' || exc === 'NFO' ? 2 : 4;
  const { ltp, change, percent } = useLive(subject, (live) => ({
    ltp: live.LAST_TRADE_PRICE === undefined ? '0.00' : inrFormat(live.LAST_TRADE_PRICE, subject.decimals),
    change: live.CHANGE?.toFixed(changeDecimals) ?? '0.00',
    percent: live.CHANGE_PERCENTAGE?.toFixed(2) ?? '0.00',
  }));
  return (
    <View style={styles.prices}>
      <PriceText price={ltp} style={styles.price} />
      <SignedText value={change} text={`${change} (${percent}%)`} style={styles.change} />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  card: {
    marginHorizontal: '5%',
    marginBottom: 12,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: c.SEPERATOR_LINE,
    backgroundColor: c.POPUP_BG_COLOR,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  line: { borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  words: { flex: 1, gap: 4 },
  name: { ...TYPE.item, color: c.HEADER_TEXT },
  symbol: { ...TYPE.caption, color: c.HEADER_TEXT },
  exchange: { ...TYPE.tag, color: c.ALERT_TEXT },
  prices: { alignItems: 'flex-end', gap: 2 },
  price: { paddingHorizontal: 0 },
  change: TYPE.caption,
  rule: { ...TYPE.small, color: c.HEADER_TEXT },
  date: { ...TYPE.caption, color: c.ALERT_TEXT },
}));
