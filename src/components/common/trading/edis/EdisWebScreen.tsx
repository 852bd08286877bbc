import { useServerData } from '@/components/common/load/useServerData';
import { onFocusedScreen } from '@/components/common/screen/focusedScreen';
import { screen } from '@/components/common/screen/screen';
import { useScreen } from '@/components/common/screen/useScreen';
import { TOAST_MSG_MODES } from '@/constants/codes';
import type { SCREEN_ID } from '@/constants/screens';
import { flagText } from '@/services/api/serverCall';
import { useGoBackWith, useParams } from '@/services/navigation';
import { edisConfigDetails } from '@/services/orders/edisCalls';
import { EdisPage } from './EdisPage';

/** The depository's page for these sales or all holdings. The result goes to the screen that opened it. */
function EdisWeb() {
  const { onFailureResp } = useScreen();
  const { sales } = useParams<typeof SCREEN_ID.EDIS_WEB>();
  const goBackWith = useGoBackWith<typeof SCREEN_ID.ORDERPAD>();
  const page = useServerData({
    query: sales,
    load: ({ ask }, asked) =>
      ask(edisConfigDetails, {
        isHoldingsFlow: 'false',
        isApproveAll: flagText(asked === 'all'),
        approvalDetails: asked === 'all' ? [] : asked,
      }),
    // Another page would have forgotten the T-PIN that the client was typing.
    reloadOn: [],
    emptyInfoIDs: [],
    onFailure: onFailureResp,
  });
  const leave = (authorised: boolean) => {
    goBackWith({ authorised });
    if (!authorised)
      onFocusedScreen(({ showToastMessage }) =>
        showToastMessage('Transaction Failed. Please try again.', TOAST_MSG_MODES.ERROR),
      );
  };
  return (
    <EdisPage
      address={page.data?.url ?? ''}
      retry={page.state === 'failed' || page.data?.url === '' ? page.reload : undefined}
      onLeave={leave}
    />
  );
}

export const EdisWebScreen = screen(EdisWeb);
