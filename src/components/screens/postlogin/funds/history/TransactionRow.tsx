import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { CONSTANT_VALUES } from '@/constants/values';
import type { FundsTransaction } from '../fundsRecords';

export function TransactionRow({ transaction }: { transaction: FundsTransaction }) {
  const styles = useStyles(sheet);
  const { dispTransType, date, transAddtnlInfo, amt, transStatus } = transaction;
  const withdrawn = dispTransType === 'WITHDRAW';
  const verdict =
    (transStatus === CONSTANT_VALUES.SUCCESS_TXT_1 && styles.succeeded) ||
    (transStatus === CONSTANT_VALUES.FAILURE_TRAN_TEXT && styles.failed);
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
        <Text style={[styles.status, verdict]}>{transStatus}</Text>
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
  status: {
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: 10,
    ...TYPE.tag,
    color: c.GREY,
    borderColor: c.GREY,
  },
  succeeded: { color: c.GREEN_TXT, borderColor: c.GREEN_TXT },
  failed: { color: c.TEXT_ERROR, borderColor: c.TEXT_ERROR },
}));
