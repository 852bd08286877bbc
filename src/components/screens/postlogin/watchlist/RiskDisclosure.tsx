import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

const POINTS = [
  '9 out of 10 individual traders in equity Futures and Options Segment, incurred net losses.',
  'On an average, loss makers registered net trading loss close to ₹50,000.',
  'Over and above the net trading losses incurred, loss makers expended an additional 28% of net trading losses as transaction costs.',
  'Those making net trading profits, incurred between 15% to 50% of such profits as transaction cost.',
];

/** The text that every client must read before trading derivatives. */
export function RiskDisclosure({ onProceed }: { onProceed: () => void }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.content}>
      <Text accessibilityRole="header" style={styles.title}>
        Important Risk Disclosure from SEBI
      </Text>
      <Text style={styles.text}>
        Please read the following pointers before participating in the derivatives segments of the markets
      </Text>
      {POINTS.map((point) => (
        <View key={point} style={styles.point}>
          <View style={styles.dot} />
          <Text style={[styles.text, styles.wide]}>{point}</Text>
        </View>
      ))}
      <View style={styles.point}>
        <Icon name="CheckSelect" size={20} color={styles.tick.color} />
        <Text style={[styles.text, styles.wide]}>
          I have read and understood the disclosure. This disclosure is mandated by SEBI.
        </Text>
      </View>
      <Button label="PROCEED" style={styles.button} onPress={onProceed} />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  content: { width: '90%', alignSelf: 'center', gap: 10, paddingBottom: 16 },
  title: { ...TYPE.heading, color: c.POPUP_TEXT },
  text: { ...TYPE.small, color: c.POPUP_TEXT },
  point: { flexDirection: 'row', gap: 10 },
  dot: { width: 6, height: 6, marginTop: 7, borderRadius: 3, backgroundColor: c.POPUP_TEXT },
  wide: { flex: 1 },
  tick: { color: c.INDICATOR },
  button: { minHeight: 48, marginTop: 8 },
}));
