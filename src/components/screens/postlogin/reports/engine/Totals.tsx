import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { SignedText } from '@/components/common/values/SignedText';
import { TYPE } from '@/utils/fonts';

/** The totals of a report, and the heading of its rows. */
export function Totals({ heading, children }: { heading: string; children: ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.totals}>
      {children}
      <Text accessibilityRole="header" style={styles.heading}>
        {heading}
      </Text>
    </View>
  );
}

export function TotalsBox({ shaded, children }: { shaded?: boolean; children: ReactNode }) {
  const styles = useStyles(sheet);
  return <View style={[styles.box, shaded && styles.shaded]}>{children}</View>;
}

/** Two totals side by side. */
export function TotalsPair({ left, right }: { left: ReactNode; right: ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.pair}>
      <View style={styles.half}>{left}</View>
      <View style={styles.divider} />
      <View style={styles.half}>{right}</View>
    </View>
  );
}

interface TotalProps {
  caption: string;
  value: ReactNode;
  /** "+" or "-" colours the value, whatever its text says. */
  indicator?: string;
  large?: boolean;
  /** After the caption. */
  children?: ReactNode;
}

export function Total({ caption, value, indicator, large, children }: TotalProps) {
  const styles = useStyles(sheet);
  const size = large ? styles.large : styles.value;
  return (
    <View style={styles.total}>
      <FittedText style={size}>
        {indicator === '+' || indicator === '-' ? (
          <SignedText value={`${indicator}1`} text={String(value ?? '')} style={size} />
        ) : (
          value
        )}
      </FittedText>
      <View style={styles.captionLine}>
        <Text style={styles.caption}>{caption}</Text>
        {children}
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  totals: { gap: 12, paddingHorizontal: '5%', paddingTop: 4 },
  heading: { marginTop: 8, ...TYPE.heading, color: c.FA_HEADTXT },
  box: { gap: 16, padding: 16, borderWidth: 1, borderRadius: 10, borderColor: c.REPORT_PORTFOLIO_SEPERATOR },
  shaded: { gap: 12, backgroundColor: c.REPORT_PORTFOLIO_MH_LIST_BG },
  pair: { flexDirection: 'row', alignItems: 'center', gap: 8, marginHorizontal: -8 },
  half: { flex: 1 },
  divider: { width: 1, height: 32, backgroundColor: c.REPORT_PORTFOLIO_SEPERATOR },
  total: { alignItems: 'center', gap: 2 },
  large: { textAlign: 'center', ...TYPE.figure, color: c.FA_HEADTXT },
  value: { textAlign: 'center', ...TYPE.bodyStrong, color: c.FA_HEADTXT },
  captionLine: { flexDirection: 'row', alignItems: 'center' },
  caption: { ...TYPE.caption, color: c.FA_SUBTXT },
}));
