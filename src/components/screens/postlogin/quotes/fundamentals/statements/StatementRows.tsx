import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { Unfolding } from '@/components/common/motion/Unfolding';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { fitting } from '@/components/common/values/fitting';
import { TYPE, WEIGHT } from '@/utils/fonts';
import type { ComparedSection } from './comparePeriods';

interface StatementRowsProps {
  section: ComparedSection;
  valueWidth: `${number}%`;
  open: boolean;
  /** Without it the section can't be closed. */
  onToggle?: () => void;
}

/** A section of a statement. */
export function StatementRows({ section: { name, rows }, valueWidth, open, onToggle }: StatementRowsProps) {
  const styles = useStyles(sheet);
  const value = (figure?: string) => (
    <Text style={[styles.value, { width: valueWidth }, fitting(figure, 11)]}>{figure}</Text>
  );
  return (
    <View style={styles.box}>
      {onToggle ? (
        <Touchable accessibilityState={{ expanded: open }} style={styles.head} onPress={onToggle}>
          <Text style={styles.name}>{name}</Text>
          <Icon name={open ? 'UpArrow' : 'DownArrow'} size={20} color={styles.name.color} />
        </Touchable>
      ) : name ? (
        <View style={styles.head}>
          <Text accessibilityRole="header" style={styles.name}>
            {name}
          </Text>
        </View>
      ) : null}
      <Unfolding open={open}>
        {rows.map(({ type, highlight, start, end }, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a label may come twice, and a reply replaces them all
          <View key={place} style={[styles.row, place > 0 && styles.ruled]}>
            <Text style={[styles.label, highlight && styles.emphasised]}>{type}</Text>
            {value(start)}
            {value(end)}
          </View>
        ))}
      </Unfolding>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  box: {
    marginBottom: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: c.REPORT_PORTFOLIO_SEPERATOR,
    overflow: 'hidden',
  },
  head: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    backgroundColor: c.FINANCIALS_HEAD_BG,
  },
  name: { flex: 1, ...TYPE.smallStrong, color: c.FA_HEADTXT },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 12,
    paddingVertical: 6,
  },
  ruled: { borderTopWidth: 0.5, borderColor: c.REPORT_PORTFOLIO_SEPERATOR },
  label: { flex: 1, ...TYPE.small, color: c.FA_SUBTXT },
  emphasised: { ...WEIGHT.medium, color: c.QUATER_LABEL },
  value: { textAlign: 'right', ...TYPE.small, color: c.FA_HEADTXT },
}));
