import { useServerData } from '@/components/common/load/useServerData';
import { screen } from '@/components/common/screen/screen';
import { useScreen } from '@/components/common/screen/useScreen';
import { flagText } from '@/services/api/serverCall';
import { goBack } from '@/services/navigation';
import { edisConfigDetails } from '@/services/orders/edisCalls';
import { authStatus } from '@/store/edisStore';
import { useAppDispatch, useAppSelector } from '@/store/rootStore';
import { EdisPage } from './EdisPage';

/** The route that `useEdis` opens. */
function EdisWeb() {
  const dispatch = useAppDispatch();
  const { onFailureResp } = useScreen();
  const { approveAllStatus, dataToSend } = useAppSelector((state) => state.edisStore);
  const page = useServerData({
    query: { isApproveAll: flagText(approveAllStatus), approvalDetails: dataToSend },
    load: ({ ask }, sales) => ask(edisConfigDetails, { isHoldingsFlow: 'false', ...sales }),
    // Another page would have forgotten the T-PIN that the client was typing.
    reloadOn: [],
    emptyInfoIDs: [],
    onFailure: onFailureResp,
  });
  return (
    <EdisPage
      address={page.data?.url ?? ''}
      retry={page.state === 'failed' || page.data?.url === '' ? page.reload : undefined}
      onLeave={(authorised) => {
        dispatch(authStatus(authorised));
        goBack();
      }}
    />
  );
}

export const EdisWebScreen = screen(EdisWeb);
