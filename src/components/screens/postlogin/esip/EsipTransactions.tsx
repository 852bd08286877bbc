import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { RowLine } from '@/components/common/list/RowLine';
import { useServerList } from '@/components/common/list/useServerList';
import { Footer } from '@/components/common/screen/Footer';
import { screen } from '@/components/common/screen/screen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import { goBack, goTo, useParams } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';
import { SipActions } from './SipActions';
import { SipQuestion } from './SipQuestion';
import { EsipTransaction } from './sipCalls';
import { instalmentDate } from './sipDates';
import type { Instalment } from './sipRecords';

const ACTIONS = ['resume', 'pause', 'modify', 'delete', 'restart'] as const;

/** Back to the list, because only that has the actions of the changed SIP. */
const toSips = () => goTo(SCREEN_ID.ORDERS_BASE, { page: SCREEN_ID.ESIP });

/** The instalments of a SIP, and its actions. */
function EsipTransactions() {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const { openPopUp } = useSheet();
  const sip = useParams<typeof SCREEN_ID.ESIP_TRANSACTIONS>().orderItem;
  const list = useServerList({
    query: { sipId: sip.sipID },
    load: ({ ask }, query) => ask(EsipTransaction, query),
    rows: ({ eSipDetails }) => eSipDetails?.installmentDetails ?? [],
    reloadOn: [],
  });
  return (
    <>
      <NavigationHeader spacious title="Transaction Details" leave="close" onLeave={goBack} />
      <FlatList
        data={list.rows}
        renderItem={({ item }) => <InstalmentRow instalment={item} />}
        ItemSeparatorComponent={RowLine}
        ListEmptyComponent={<ListStates list={list} empty={<EmptyView text="No instalments yet" />} />}
        contentContainerStyle={styles.list}
      />
      <Footer style={{ paddingBottom: bottom + 12 }}>
        <SipActions
          outlined
          sip={sip}
          order={ACTIONS}
          onAsk={(question) =>
            openPopUp(SipQuestion, { ...question, onChanged: toSips }, { label: 'Change SIP' })
          }
        />
      </Footer>
    </>
  );
}

function InstalmentRow({ instalment }: { instalment: Instalment }) {
  const styles = useStyles(sheet);
  const { remarks, amount, transactionDate, orderQty, orderPrice } = instalment;
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Text style={[styles.strong, styles.start]}>{remarks}</Text>
        <Text style={styles.strong}>₹ {amount}</Text>
      </View>
      <View style={styles.line}>
        <Text style={[styles.small, styles.start]}>{instalmentDate(transactionDate)}</Text>
        <Text style={styles.small}>
          {orderQty} Units/{orderPrice} Price
        </Text>
      </View>
    </View>
  );
}

export const EsipTransactionsScreen = screen(EsipTransactions);

const sheet = themedStyles((c) => ({
  list: { paddingHorizontal: '5%' },
  row: { gap: 6, paddingVertical: 14 },
  line: { flexDirection: 'row', gap: 12 },
  start: { flex: 1 },
  strong: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
  small: { ...TYPE.caption, color: c.SUB_TEXT },
}));
