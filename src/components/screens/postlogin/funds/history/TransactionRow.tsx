import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Picture } from '@/components/common/icons';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Tag } from '@/components/common/values/Tag';
import { CONSTANT_VALUES } from '@/constants/values';
import { TYPE } from '@/utils/fonts';
import type { FundsTransaction } from '../fundsRecords';

export function TransactionRow({ transaction }: { transaction: FundsTransaction }) {
  const styles = useStyles(sheet);
  const c = useTheme().colorPalette;
  const { dispTransType, date, transAddtnlInfo, amt, transStatus } = transaction;
  const withdrawn = dispTransType === 'WITHDRAW';
  const verdict =
    (transStatus === CONSTANT_VALUES.SUCCESS_TXT_1 && c.GREEN_TXT) ||
    (transStatus === CONSTANT_VALUES.FAILURE_TRAN_TEXT && c.TEXT_ERROR) ||
    c.GREY;
  return (
    <View accessible role="group" style={styles.row}>
      <Picture name={withdrawn ? 'WithdrawFund' : 'AddFund'} size={28} />
      <View style={styles.names}>
        <Text style={styles.main}>{dispTransType}</Text>
        <Text style={styles.detail}>{date}</Text>
        <Text style={styles.detail}>ID: {transAddtnlInfo?.transId}</Text>
      </View>
      <View style={styles.figures}>
        <Text style={styles.main}>
          {withdrawn ? '- ' : '+ '}
          {amt}
        </Text>
        <Tag text={transStatus} color={verdict} borderColor={verdict} />
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '90%',
    alignSelf: 'center',
    gap: 14,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  names: { flex: 1, gap: 2 },
  figures: { alignItems: 'flex-end', gap: 8 },
  main: { ...TYPE.item, color: c.HEADER_TEXT },
  detail: { ...TYPE.caption, color: c.SUB_TEXT },
}));
