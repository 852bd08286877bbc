import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { FormError } from '@/components/common/input/FormError';
import { Form } from '@/components/common/keyboard/Form';
import { useRow } from '@/components/common/load/useRow';
import { useServerData } from '@/components/common/load/useServerData';
import { screen } from '@/components/common/screen/screen';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { useDay, useOnNewDay } from '@/components/common/trading/form/useDay';
import { OrderMsgScreen } from '@/components/common/trading/result/OrderMsgScreen';
import { ORDER_PAD_MODE } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { dismissKeyboard } from '@/platform/keyboard';
import { askAndKeepTime } from '@/services/api/askAndKeepTime';
import { goTo, openingKey, useParams } from '@/services/navigation';
import { serverNow } from '@/services/serverToday';
import { TYPE } from '@/utils/fonts';
import type { SeenRow } from '@/utils/seenRow';
import type { EsipOrderpadParams } from '@/utils/sips';
import { SIPS } from '../knownSips';
import { SipOrderpadDetails } from '../sipCalls';
import { QuantityBox } from './QuantityBox';
import { ScheduleBoxes } from './ScheduleBoxes';
import { SipPadFooter } from './SipPadFooter';
import { SipPadHeader } from './SipPadHeader';
import { isValidQuantity, missingChoice, type SipForm, sipRequest, startForm } from './sipForm';
import { useSipPlacement } from './useSipPlacement';

const NOTES = [CONSTANT_VALUES.SIP_ORDER_DESCRIPTION, CONSTANT_VALUES.SIP_ORDER_DESCRIPTION_INFO];

interface SipOrderpadProps {
  params: EsipOrderpadParams;
  /** The SIP that is changed. */
  on?: SeenRow;
}

/** Starts a SIP, changes one, or starts an ended one again. */
function SipOrderpad({ params, on }: SipOrderpadProps) {
  const { symObj, orderMode } = params;
  const styles = useStyles(sheet);
  const { onFailureResp } = useScreen();
  const { confirm, outcome, busy } = useSipPlacement(symObj, on);

  const day = useDay();
  const { closePopUp } = useSheet();
  // A confirmation shows the SIP's first day.
  useOnNewDay(closePopUp);
  const details = useServerData({
    // If the phone's clock was changed, the reply tells what the SIP's first day is.
    query: day,
    load: async (load) => {
      const query = { symObj: { symbolToken: symObj.symbolToken } };
      return (await askAndKeepTime(load, SipOrderpadDetails, query)).eSipDetails;
    },
    reloadOn: [],
    emptyInfoIDs: [],
    onFailure: onFailureResp,
  });
  const loading = details.state === 'loading';
  useLoaderWhile(loading);

  const [edits, setEdits] = useState<Partial<SipForm>>({});
  const [checked, setChecked] = useState(false);
  const form = { ...startForm(params, details.data), ...edits };
  const edit = (change: Partial<SipForm>) => {
    setEdits((before) => ({ ...before, ...change }));
    if (change.quantity) setChecked(false);
  };

  const submit = () => {
    dismissKeyboard();
    if (!details.data) return details.reload();
    setChecked(true);
    const { frequency } = form;
    if (frequency && isValidQuantity(form) && !missingChoice(form))
      confirm(sipRequest(params, { ...form, frequency }, serverNow()));
  };

  const modifies = orderMode === ORDER_PAD_MODE.MODIFY;
  const leave = () =>
    goTo(SCREEN_ID.ORDERS_BASE, {
      page: SCREEN_ID.ESIP,
      resetOrderBook: true,
      // The list that was open may not contain the new SIP.
      sipSection: modifies ? undefined : 'All',
    });

  const fault = details.state === 'failed' ? ALERT_MESSAGES.UNABLE_LOAD_DATA : checked && missingChoice(form);
  const label = orderMode === ORDER_PAD_MODE.NEW ? 'START SIP' : 'SUBMIT SIP';
  return (
    <>
      <SipPadHeader
        symObj={symObj}
        details={details.data}
        loading={loading}
        side={form.side}
        sideFixed={modifies}
        onSide={(side) => edit({ side })}
      />
      <Form
        contentContainerStyle={styles.form}
        footer={<SipPadFooter label={label} disabled={loading || busy} onPress={submit} />}
      >
        <QuantityBox
          quantity={String(form.quantity)}
          invalid={checked && !isValidQuantity(form)}
          onChange={(quantity) => edit({ quantity })}
        />
        <ScheduleBoxes form={form} frequencies={details.data?.frequencies} onChange={edit} />
        <FormError text={fault || ''} />
        {NOTES.map((note) => (
          <View key={note} style={styles.note}>
            <View style={styles.bullet} />
            <Text style={styles.noteText}>{note}</Text>
          </View>
        ))}
      </Form>
      <OrderMsgScreen outcome={outcome} navigateOrderStatus={leave} navigateNewTrade={leave} />
    </>
  );
}

/** What the client hasn't touched follows the SIP, which may be changed elsewhere. */
function ChangedSip({ params }: { params: Extract<EsipOrderpadParams, { orderData: object }> }) {
  const { row } = useRow(SIPS, params.orderData);
  const on = useMemo(() => SIPS.seen(row), [row]);
  return <SipOrderpad params={{ ...params, orderData: row }} on={on} />;
}

function SipOrderpadRoute() {
  const params = useParams<typeof SCREEN_ID.ESIP_ORDERPAD>();
  const key = openingKey(params);
  return params.orderMode === ORDER_PAD_MODE.MODIFY ? (
    <ChangedSip key={key} params={params} />
  ) : (
    <SipOrderpad key={key} params={params} />
  );
}

export const SipOrderpadScreen = screen(SipOrderpadRoute);

const sheet = themedStyles((c) => ({
  form: { padding: 20 },
  note: { flexDirection: 'row', gap: 10, marginBottom: 14 },
  bullet: { width: 5, height: 5, marginTop: 7, borderRadius: 3, backgroundColor: c.SUB_TEXT },
  noteText: { flex: 1, ...TYPE.small, color: c.SUB_TEXT },
}));
