import { memo } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useLive } from '@/components/common/live/useLive';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { PriceText } from '@/components/common/values/PriceText';
import { SignedText } from '@/components/common/values/SignedText';
import type { AlertRecord } from '@/utils/alerts';
import { TYPE } from '@/utils/fonts';
import { inrFormat } from '@/utils/numbers';
import { type AlertSubject, subjectOfAlert } from '../alertSymbol';
import { type AlertGroup, lastActionText, ruleText } from './alertList';
import { StatusBadge } from './StatusBadge';

interface AlertCardProps {
  group: AlertGroup;
  onOpen: (alert: AlertRecord) => void;
}

/** All alerts of one instrument, with its live price. */
export const AlertCard = memo(function AlertCard({ group, onOpen }: AlertCardProps) {
  const styles = useStyles(sheet);
  const { sym, companyName, dispSym, baseSym } = group[0].symbol;
  const subject = subjectOfAlert(group[0]);
  return (
    <View role="group" accessibilityLabel={`${dispSym} ${sym.exc}`} style={styles.card}>
      <View style={styles.head}>
        <View style={styles.headLine}>
          {sym.asset === 'equity' ? (
            <Text numberOfLines={1} style={styles.name}>
              {companyName}
            </Text>
          ) : (
            // The end of an option's name, its strike and type, must never be cut.
            <FittedText style={styles.name}>{dispSym}</FittedText>
          )}
          <CardPrice subject={subject} />
        </View>
        <View style={styles.headLine}>
          <FittedText style={styles.symbol}>
            {baseSym} <Text style={styles.exchange}>{sym.exc}</Text>
          </FittedText>
          <CardChange subject={subject} />
        </View>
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

/** A price only renders this and the change. */
function CardPrice({ subject }: { subject: AlertSubject }) {
  const styles = useStyles(sheet);
  const price = useLive(subject, ({ LAST_TRADE_PRICE: ltp }) =>
    ltp === undefined ? '0.00' : inrFormat(ltp, subject.decimals),
  );
  return <PriceText price={price} style={styles.price} />;
}

function CardChange({ subject }: { subject: AlertSubject }) {
  const { asset, exc } = subject.sym;
  const decimals = asset === 'equity' || exc === 'MCX' || exc === 'NFO' ? 2 : 4;
  const { change, percent } = useLive(subject, (live) => ({
    change: live.CHANGE?.toFixed(decimals) ?? '0.00',
    percent: live.CHANGE_PERCENTAGE?.toFixed(2) ?? '0.00',
  }));
  return <SignedText value={change} text={`${change} (${percent}%)`} style={TYPE.caption} />;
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
  head: { gap: 2, paddingVertical: 12 },
  headLine: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  line: { borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  words: { flex: 1, gap: 4 },
  name: { flex: 1, ...TYPE.item, color: c.HEADER_TEXT },
  symbol: { flex: 1, ...TYPE.caption, color: c.HEADER_TEXT },
  exchange: { ...TYPE.tag, color: c.ALERT_TEXT },
  price: { paddingHorizontal: 0 },
  rule: { ...TYPE.small, color: c.HEADER_TEXT },
  date: { ...TYPE.caption, color: c.ALERT_TEXT },
}));
