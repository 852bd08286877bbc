import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { EmptyView } from '@/components/common/list/EmptyView';
import { RequestFailedView } from '@/components/common/list/RequestFailedView';
import { screen } from '@/components/common/screen/screen';
import { useScreen } from '@/components/common/screen/useScreen';
import { WebFrame } from '@/components/common/web/WebFrame';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { CONSTANT_VALUES } from '@/constants/values';
import { getIPO, getMyProfLink, getPledge } from '@/services/accountCalls';
import { placeRequest, type RequestFailure } from '@/services/api/placeRequest';
import { configText } from '@/utils/appConfig';
import { WebLinkPage } from './WebLinkPage';

interface WebLink {
  title: string;
  /** Returns the page's address, which is created for this client and visit. */
  call: typeof getIPO;
  /** Keeps the page mounted while another screen has focus. */
  staysCovered?: boolean;
}

function AskedPage({ title, call, staysCovered = false }: WebLink) {
  const { onFailureResp } = useScreen();
  /** Empty while it is loading, undefined after a failure. */
  const [address, setAddress] = useState<string | undefined>('');
  const request = useRef<{ cancel(): void }>(undefined);

  const ask = useCallback(() => {
    setAddress((shown = '') => shown);
    const onFailure = (failure: RequestFailure) => {
      setAddress((shown) => shown || undefined);
      onFailureResp(failure);
    };
    request.current = placeRequest(
      call,
      {},
      { onSuccess: ({ data }) => setAddress(data.url || undefined), onFailure },
    );
  }, [call, onFailureResp]);

  useFocusEffect(
    useCallback(() => {
      ask();
      return () => {
        request.current?.cancel();
        if (!staysCovered) setAddress('');
      };
    }, [ask, staysCovered]),
  );

  return (
    <WebLinkPage title={title}>
      {address === undefined ? <RequestFailedView refresh={ask} /> : <WebFrame address={address} />}
    </WebLinkPage>
  );
}

const WebLinkScreen = screen(AskedPage);

export const IPOScreen = () => <WebLinkScreen title={CONSTANT_VALUES.IPO} call={getIPO} />;
export const PledgeScreen = () => <WebLinkScreen title={CONSTANT_VALUES.PLEDGE} call={getPledge} />;
export const ProfileEditScreen = () => (
  <WebLinkScreen title={CONSTANT_VALUES.EDIT_PROFILE} call={getMyProfLink} staysCovered />
);

/** The only page that is the same for all clients. Its address is in the configuration. */
function HelpSupport() {
  const address = configText(CONFIG_MESSAGES_KEY.HELP_SUPPORT, '');
  return (
    <WebLinkPage>
      {address ? <WebFrame address={address} /> : <EmptyView text="This page can't be shown." />}
    </WebLinkPage>
  );
}

export const HelpSupportScreen = screen(HelpSupport);
