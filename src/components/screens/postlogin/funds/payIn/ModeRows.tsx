import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon, Picture, type PictureName } from '@/components/common/icons';
import { AnimatedTextInput } from '@/components/common/input/AnimatedTextInput';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE, WEIGHT } from '@/utils/fonts';
import type { PaymentModeRecord } from '@/utils/funds';
import { MODE } from './payInRules';

interface ModeRowsProps {
  modes: readonly PaymentModeRecord[];
  chosen: string;
  upiID: string;
  upiError: string | undefined;
  onUpiID: (text: string) => void;
  onUpi: () => void;
  onNetBanking: () => void;
  onNeft: () => void;
}

/** The ways to pay that a bank offers, in its own order. */
export function ModeRows({ modes, chosen, upiID, upiError, ...on }: ModeRowsProps) {
  const styles = useStyles(sheet);
  const row = ({ type }: PaymentModeRecord) => {
    if (type === 'upi')
      return (
        <ModeRow
          key={type}
          label="UPI "
          note=" (Google Pay, Paytm & More)"
          pictures={['Upi', 'UpiWhite']}
          checked={chosen === MODE.UPI}
          onPress={on.onUpi}
        >
          <View style={styles.upi}>
            <AnimatedTextInput
              accessibilityLabel="UPI ID"
              placeholder="Enter Your UPI ID"
              inputMode="email"
              autoCapitalize="none"
              textContentType="none"
              value={upiID}
              errorFlag={upiError !== undefined}
              onFocus={on.onUpi}
              onChangeText={on.onUpiID}
            />
            {!!upiError && (
              <Text role="alert" style={styles.error}>
                {upiError}
              </Text>
            )}
          </View>
        </ModeRow>
      );
    if (type === 'netBanking')
      return (
        <ModeRow
          key={type}
          label="NET BANKING "
          pictures={['NetBanking', 'NetbankingWhite']}
          checked={chosen === MODE.NET_BANKING || chosen === type}
          onPress={on.onNetBanking}
        />
      );
    if (type === 'neft')
      return (
        <ModeRow
          key={type}
          leadsOn
          label="NEFT / RTGS / IMPS"
          pictures={['Rtgs', 'RtgsWhite']}
          checked={chosen === MODE.NEFT}
          onPress={on.onNeft}
        />
      );
    return null;
  };
  return modes.filter(({ isEnabled }) => isEnabled === 'true').map(row);
}

interface ModeRowProps {
  label: string;
  note?: string;
  pictures: [plain: PictureName, chosen: PictureName];
  checked: boolean;
  /** Opens another screen instead of selecting the mode. */
  leadsOn?: boolean;
  onPress: () => void;
  children?: ReactNode;
}

function ModeRow({ label, note, pictures, checked, leadsOn, onPress, children }: ModeRowProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.mode}>
      <Touchable
        {...(!leadsOn && { accessibilityRole: 'radio', accessibilityState: { checked } })}
        style={styles.row}
        onPress={onPress}
      >
        <Picture name={pictures[checked ? 1 : 0]} />
        <Text style={[styles.label, checked && WEIGHT.bold]}>
          {label}
          {note && <Text style={styles.note}>{note}</Text>}
        </Text>
        {leadsOn ? (
          <Icon name="FrontArrow" size={22} />
        ) : (
          <Picture name={checked ? 'RadioButtonOn' : 'RadioButtonOff'} size={22} />
        )}
      </Touchable>
      {children}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  mode: { borderBottomWidth: 1, borderColor: c.SEPERATOR_LINE },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 60, gap: 14 },
  label: { flex: 1, ...TYPE.body, color: c.HEADER_TEXT },
  note: { ...TYPE.caption, color: c.SUB_TEXT },
  upi: { width: '70%', marginLeft: 38, marginTop: -8, paddingBottom: 18, gap: 6 },
  error: { ...TYPE.caption, color: c.TEXT_ERROR },
}));
