import { useState } from 'react';
import { Icon } from '@/components/common/icons';
import { PickOneList } from '@/components/common/list/PickOneList';
import { MsgScreen } from '@/components/common/message/MsgScreen';
import { useScreen } from '@/components/common/screen/BaseComponentHOC';
import { useSheet } from '@/components/common/sheet/useSheet';
import { WebPage } from '@/components/common/web/WebPage';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { displayNotification } from '@/services/notifications/notifications';
import { Choices, Section } from './Section';

const LONG =
  'Your order could not be placed because the exchange has closed this segment for the day. Please try again tomorrow.';
const OPTIONS = [
  { key: 'one', label: 'My watchlist' },
  { key: 'two', label: 'A watchlist whose name is longer than a line of the phone can hold' },
  { key: 'three', label: 'Banks' },
];

function PickerSheet() {
  const [chosen, setChosen] = useState('one');
  const { showToastMessage } = useScreen();
  const pick = (key: string) => {
    setChosen(key);
    showToastMessage('Said above the sheet');
  };
  return <PickOneList title="Custom Watchlist" options={OPTIONS} chosen={chosen} onPick={pick} />;
}

export function Messages() {
  const { showToastMessage, showAlertBox, closeAlertBox, startLoading, stopLoading, onFailureResp } =
    useScreen();
  const { openPopUp } = useSheet();
  const [page, setPage] = useState<'web' | 'message'>();
  const close = () => setPage(undefined);
  const load = () => {
    startLoading();
    setTimeout(stopLoading, 2000);
  };
  return (
    <>
      <Section title="Toasts">
        <Choices
          actions={{
            Information: () => showToastMessage('Watchlist saved'),
            Error: () => showToastMessage(LONG, TOAST_MSG_MODES.ERROR),
            'Lost line': () => onFailureResp({ message: 'Network request failed' }),
          }}
        />
      </Section>
      <Section title="Sheets">
        <Choices
          actions={{
            'Pick one': () => openPopUp(PickerSheet, {}),
            Question: () =>
              showAlertBox({
                text: 'Delete this watchlist?',
                button: 'DELETE',
                destructive: true,
                onPress: closeAlertBox,
              }),
            Notice: () => showAlertBox({ text: LONG, button: 'OK', cancel: '', dismissable: false }),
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
