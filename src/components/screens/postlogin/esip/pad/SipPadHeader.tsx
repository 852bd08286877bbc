import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { Picture } from '@/components/common/icons';
import { SegmentToggle } from '@/components/common/input/SegmentToggle';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { goBack } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';
import { removeComma } from '@/utils/numbers';
import type { SymbolRecord } from '@/utils/symbols';
import type { EsipOrderpadDetails } from '../sipRecords';
import type { SipForm } from './sipForm';

interface SipPadHeaderProps {
  symObj: SymbolRecord;
  details: EsipOrderpadDetails | undefined;
  /** The details may still bring SELL. */
  loading: boolean;
  side: SipForm['side'];
  sideFixed: boolean;
  onSide: (side: SipForm['side']) => void;
}

export function SipPadHeader({ symObj, details, loading, side, sideFixed, onSide }: SipPadHeaderProps) {
  const styles = useStyles(sheet);
  const held = details?.availableQty ?? 0;
  const offersSell =
    side === 'SELL' || details?.orderAction?.some(({ orderAction }) => orderAction !== 'BUY');
  const sides = offersSell ? (['BUY', 'SELL'] as const) : (['BUY'] as const);
  const subtitle = (
    <View style={styles.subtitle}>
      <Text style={styles.small}>{symObj.exch}</Text>
      {removeComma(String(held)) > 0 && (
        <View role="img" accessibilityLabel={`${held} available`} style={styles.held}>
          <Picture name="SipPortfolio" size={14} />
          <Text style={styles.small}>{held}</Text>
        </View>
      )}
    </View>
  );
  return (
    <NavigationHeader spacious title={symObj.symbol} subtitle={subtitle} onLeave={goBack}>
      {/* SELL would take the place of BUY, maybe under the client's finger. */}
      {!loading && (
        <SegmentToggle
          label="Side"
          options={sides.map((key) => ({ key, label: key, disabled: sideFixed }))}
          chosen={side}
          fill={side === 'SELL' ? 'red' : 'accent'}
          style={styles.toggle}
          onChoose={onSide}
        />
      )}
    </NavigationHeader>
  );
}

const sheet = themedStyles((c) => ({
  subtitle: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  held: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  small: { ...TYPE.caption, color: c.SUB_TEXT },
  toggle: { alignSelf: 'center', marginLeft: 8 },
}));
