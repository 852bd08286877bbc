import { useState } from 'react';
import { Button } from '@/components/common/base/Button';
import { Icon } from '@/components/common/icons';
import { PickOneList } from '@/components/common/list/PickOneList';
import { MsgScreen } from '@/components/common/message/MsgScreen';
import { useScreen } from '@/components/common/screen/BaseComponentHOC';
import { useSheet } from '@/components/common/sheet/useSheet';
import { WebPage } from '@/components/common/web/WebPage';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { displayNotification } from '@/services/notifications/notifications';
import { Section } from './Section';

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
        <Button outlined label="Information" onPress={() => showToastMessage('Watchlist saved')} />
        <Button outlined label="Error" onPress={() => showToastMessage(LONG, TOAST_MSG_MODES.ERROR)} />
        <Button
          outlined
          label="Lost line"
          onPress={() => onFailureResp({ message: 'Network request failed' })}
        />
      </Section>
      <Section title="Sheets">
        <Button outlined label="Pick one" onPress={() => openPopUp(PickerSheet, {})} />
        <Button
          outlined
          label="Question"
          onPress={() =>
            showAlertBox({
              text: 'Delete this watchlist?',
              button: 'DELETE',
              destructive: true,
              onPress: closeAlertBox,
            })
          }
        />
        <Button
          outlined
          label="Notice"
          onPress={() => showAlertBox({ text: LONG, button: 'OK', cancel: '', dismissable: false })}
        />
      </Section>
      <Section title="Over the whole screen">
        <Button outlined label="Loader" onPress={load} />
        <Button outlined label="Web page" onPress={() => setPage('web')} />
        <Button outlined label="Message" onPress={() => setPage('message')} />
        <Button
          outlined
          label="Notification"
          onPress={() => void displayNotification({ title: 'Order executed', body: LONG }, true)}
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
