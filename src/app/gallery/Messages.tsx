import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Icon } from '@/components/common/icons';
import { PickOneList } from '@/components/common/list/PickOneList';
import { MsgScreen } from '@/components/common/message/MsgScreen';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { WebPage } from '@/components/common/web/WebPage';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { displayNotification } from '@/services/notifications/notifications';
import { TYPE } from '@/utils/fonts';
import { PagedSheet } from './PagedSheet';
import { Choices, Section } from './Section';

const LONG =
  'Your order could not be placed because the exchange has closed this segment for the day. Please try again tomorrow.';
const OPTIONS = [
  { key: 'one', label: 'My watchlist' },
  { key: 'two', label: 'A watchlist whose name is longer than a line of the phone can hold' },
  { key: 'three', label: 'Banks' },
];
const MONTHS = Array.from({ length: 24 }, (_, month) => ({
  key: String(month),
  label: `Month ${month + 1}`,
}));

function PickerSheet({ options }: { options: typeof OPTIONS }) {
  const [chosen, setChosen] = useState(options[0]?.key);
  const { showToastMessage } = useScreen();
  const pick = (key: string) => {
    setChosen(key);
    showToastMessage('Said above the sheet');
  };
  return <PickOneList title="Custom Watchlist" options={options} chosen={chosen} onPick={pick} />;
}

function AlertAdded() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.toast}>
      <Icon name="AlertBell" color={styles.toastText.color} />
      <Text style={styles.toastText}>Alert added</Text>
    </View>
  );
}

export function Messages() {
  const { showToastMessage, showCustomToast, showAlertBox, holdLoader, onFailureResp } = useScreen();
  const { openPopUp, pickOne } = useSheet();
  const [watchlist, setWatchlist] = useState('one');
  const [page, setPage] = useState<'web' | 'message'>();
  const close = () => setPage(undefined);
  const load = () => void setTimeout(holdLoader(), 2000);
  return (
    <>
      <Section title="Toasts">
        <Choices
          actions={{
            Information: () => showToastMessage('Watchlist saved'),
            Error: () => showToastMessage(LONG, TOAST_MSG_MODES.ERROR),
            'With a picture': () => showCustomToast('Alert added', <AlertAdded />),
            'Lost line': () => onFailureResp({ kind: 'network' }),
          }}
        />
      </Section>
      <Section title="Sheets">
        <Choices
          actions={{
            'Pick one': () =>
              pickOne({
                title: 'Custom Watchlist',
                options: OPTIONS,
                chosen: watchlist,
                onPick: setWatchlist,
              }),
            'Pick one of many': () => openPopUp(PickerSheet, { options: MONTHS }, { label: 'Choices' }),
            'Paged list': () => openPopUp(PagedSheet, {}, { list: true, label: 'Trades' }),
            'Late reply': () => {
              const picker = openPopUp(PickerSheet, { options: MONTHS.slice(0, 1) }, { label: 'Choices' });
              setTimeout(() => picker.update({ options: MONTHS.slice(0, 3) }), 1000);
              setTimeout(picker.close, 2000);
            },
            Question: () =>
              showAlertBox({ text: 'Delete this watchlist?', button: 'DELETE', destructive: true }),
            Notice: () => showAlertBox({ text: LONG, button: 'OK', cancel: '', dismissable: false }),
            'Long notice': () => showAlertBox({ text: LONG.repeat(12), button: 'OK', cancel: '' }),
          }}
        />
      </Section>
      <Section title="Over the whole screen">
        <Choices
          actions={{
            Loader: load,
            'Web page': () => setPage('web'),
            Message: () => setPage('message'),
            Notification: () => void displayNotification({ title: 'Order executed', body: LONG }, true),
          }}
        />
      </Section>
      <WebPage visibleWebPage={page === 'web'} webLink="/pages/terms" closeWebPage={close} />
      <MsgScreen
        visible={page === 'message'}
        fontVal={<Icon name="Success" size={120} />}
        message1="Password changed successfully"
        message2="RAVI0042"
        buttonMsg="CONTINUE"
        buttonPress={close}
      />
    </>
  );
}

const sheet = themedStyles((c) => ({
  toast: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 80,
    gap: 16,
    paddingHorizontal: '5%',
    backgroundColor: c.GREEN_STROMBOLI,
  },
  toastText: { ...TYPE.bodyStrong, color: '#FFFFFF' },
}));
