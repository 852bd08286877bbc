import { memo, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { Unfolding } from '@/components/common/motion/Unfolding';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { fitting } from '@/components/common/values/fitting';
import { SignedText } from '@/components/common/values/SignedText';
import { replaceQuote } from '@/services/openQuote';
import { figures } from '@/utils/figures';
import { TYPE } from '@/utils/fonts';
import type { Option, Strike } from '../quoteRecords';

/** The call and the put of one strike. */
export const OptionsChainItem = memo(function OptionsChainItem(props: { item: Strike; showAll: boolean }) {
  const { item, showAll } = props;
  const { strikePrice, highlight, callObj, putObj } = item;
  const styles = useStyles(sheet);
  const [opened, setOpened] = useState(false);
  const expanded = opened || showAll;
  // To move all strikes would take too long.
  const wasAll = useRef(showAll);
  const shared = { strikePrice, expanded, atOnce: showAll !== wasAll.current };
  useEffect(() => {
    wasAll.current = showAll;
  }, [showAll]);
  const highlighted = highlight === 'true' && styles.highlighted;
  return (
    <View style={[styles.row, highlighted]}>
      <OptionPart side="Call" option={callObj} {...shared} />
      <Touchable
        accessibilityLabel={figures`Strike ${strikePrice}`}
        accessibilityState={{ expanded }}
        style={[styles.strike, highlighted]}
        onPress={() => setOpened(!opened)}
      >
        <Text style={styles.price}>{strikePrice}</Text>
        <Icon name={expanded ? 'UpArrow' : 'DownArrow'} size={16} />
      </Touchable>
      <OptionPart side="Put" option={putObj} {...shared} />
    </View>
  );
});

export function ChainColumns({ showAll, onToggle }: { showAll: boolean; onToggle: () => void }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.columns}>
      <Text style={styles.column}>Call</Text>
      <Touchable accessibilityState={{ expanded: showAll }} style={styles.toggle} onPress={onToggle}>
        <Text style={styles.label}>{'Strike Price  '}</Text>
        <Icon name={showAll ? 'UpArrow' : 'DownArrow'} size={16} />
      </Touchable>
      <Text style={[styles.column, styles.right]}>Put</Text>
    </View>
  );
}

interface OptionPartProps {
  side: 'Call' | 'Put';
  strikePrice: string;
  /** Undefined if only the other side is listed. */
  option: Option | undefined;
  expanded: boolean;
  /** See `Unfolding`. */
  atOnce: boolean;
}

const DETAILS = [
  ['OI', 'oi'],
  ['OI Chg', 'oiChg'],
  ['Vol', 'volume'],
] as const;

function OptionPart({ side, strikePrice, option, expanded, atOnce }: OptionPartProps) {
  const styles = useStyles(sheet);
  if (!option?.symObj) return <View style={styles[side]} />;
  const { symObj, ltp, change, changePercent } = option;
  const align = side === 'Put' && styles.right;
  return (
    <Touchable
      accessibilityLabel={figures`${side} ${strikePrice}, ${ltp}`}
      style={styles[side]}
      onPress={() => replaceQuote(symObj)}
    >
      <Text style={[styles.price, align]}>{ltp}</Text>
      <SignedText
        value={change}
        text={figures`${change} (${changePercent}%)`}
        style={[styles.change, align]}
      />
      <Unfolding open={expanded} atOnce={atOnce}>
        {DETAILS.map(([label, member]) => (
          <View key={label} style={styles.detail}>
            <Text style={styles.label}>{label}</Text>
            <Text style={[styles.value, fitting(option[member], 10, TYPE.captionStrong)]}>
              {option[member]}
            </Text>
          </View>
        ))}
      </Unfolding>
    </Touchable>
  );
}

const PART = { flex: 1, paddingVertical: 10, paddingHorizontal: 8 } as const;

const sheet = themedStyles((c) => ({
  columns: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: '5%' },
  column: { flex: 1, ...TYPE.caption, color: c.OPTION_TXT },
  toggle: { height: 44, flexDirection: 'row', alignItems: 'center' },
  row: { flexDirection: 'row' },
  Call: { ...PART, paddingLeft: '5%' },
  Put: { ...PART, paddingRight: '5%' },
  right: { textAlign: 'right' },
  strike: { width: 100, alignItems: 'center', gap: 2, paddingVertical: 10, backgroundColor: c.OPTION_BACK },
  highlighted: { backgroundColor: c.OPTION_STRIKE },
  price: { ...TYPE.item, color: c.HEADER_TEXT },
  change: { ...TYPE.caption, paddingTop: 2 },
  detail: { flexDirection: 'row', justifyContent: 'space-between', paddingTop: 4 },
  label: { ...TYPE.caption, color: c.OPTION_TXT },
  value: { ...TYPE.captionStrong, color: c.HEADER_TEXT },
}));
