import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon, Picture } from '@/components/common/icons';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { dismissKeyboard } from '@/platform/keyboard';
import { TYPE, WEIGHT } from '@/utils/fonts';
import type { BankAccountRecord } from '@/utils/funds';

export const maskedAccount = (bankName?: string, number?: string) =>
  `${bankName ?? ''}, XX${String(number ?? '').slice(-4)}`;

interface BankAccountsProps {
  banks: readonly BankAccountRecord[];
  chosen: BankAccountRecord | undefined;
  onPick: (bank: BankAccountRecord) => void;
}

/** Shows the chosen account, and opens the sheet with all of them. */
export function BankRow({ label, text, ...picker }: BankAccountsProps & { label: string; text?: string }) {
  const styles = useStyles(sheet);
  const { openPopUp } = useSheet();
  const open = () => {
    dismissKeyboard();
    openPopUp(BankAccounts, picker, { label, maxHeight: '60%' });
  };
  return (
    <View>
      <Text style={styles.label}>{label}</Text>
      <Touchable
        accessibilityLabel={`${label}: ${text ?? ''}`}
        style={[styles.row, styles.field]}
        onPress={open}
      >
        <Text style={styles.name}>{text}</Text>
        <Icon name="DownArrow" size={20} />
      </Touchable>
    </View>
  );
}

function BankAccounts({ banks, chosen, onPick }: BankAccountsProps) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  return (
    <View style={styles.list}>
      {banks.map((bank, index) => {
        const checked = bank.dispBankDetails === chosen?.dispBankDetails;
        return (
          <Touchable
            key={`${bank.ifsc} ${bank.bankAccount} ${bank.bankAccountNo}`}
            accessibilityRole="radio"
            accessibilityState={{ checked }}
            style={[styles.row, index > 0 && styles.line]}
            onPress={() => {
              onPick(bank);
              closePopUp();
            }}
          >
            <Text style={[styles.name, checked && WEIGHT.bold]}>
              {maskedAccount(bank.bankName, bank.bankAccountNo || bank.bankAccount)}
            </Text>
            <Picture name={checked ? 'RadioButtonOn' : 'RadioButtonOff'} size={22} />
          </Touchable>
        );
      })}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  label: { ...TYPE.small, color: c.SUB_TEXT },
  list: { width: '90%', alignSelf: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 52, gap: 12 },
  field: { borderBottomWidth: 1, borderColor: c.KEY_BORDER },
  line: { borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  name: { flex: 1, ...TYPE.body, color: c.HEADER_TEXT },
}));
