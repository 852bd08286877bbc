import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { ListStates } from '@/components/common/list/ListStates';
import { useServerData } from '@/components/common/load/useServerData';
import { Appearing } from '@/components/common/motion/Appearing';
import { PageFocus } from '@/components/common/screen/focus';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { NOTHING_CHOSEN } from '@/components/common/sortFilter/sortFilterChoice';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { EdisPage } from '@/components/common/trading/edis/EdisPage';
import { GATEWAY_RESPONSE, type PageEvent } from '@/components/common/trading/edis/edisOutcome';
import { TpinPanel } from '@/components/common/trading/edis/TpinPanel';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { goTo } from '@/services/navigation';
import { type EdisApproval, edisConfigDetails } from '@/services/orders/edisCalls';
import { getHoldings, sortSent } from '../portfolioCalls';
import { ApprovalList } from './ApprovalList';

/** Sent instead of an address if the depository has no page for this choice. */
const NO_PAGE = '--';

const COVERED = { 'aria-hidden': true, inert: true };

const leave = () => goTo(SCREEN_ID.PORTFOLIO_BASE);

/** Only detects the end. The holdings, which are loaded again, show the result. */
function hasEnded(event: PageEvent): true | undefined {
  if (!('address' in event)) return undefined;
  const isBack = !event.loading && event.address.includes(GATEWAY_RESPONSE);
  return isBack || event.title.includes('Failure') || undefined;
}

/** The client selects holdings, and then authorises their sale on the depository's page. */
function SellAuthorisation() {
  const styles = useStyles(sheet);
  const { openPopUp } = useSheet();
  const { onFailureResp } = useScreen();
  const [choice, setChoice] = useState({ number: 0, approvalDetails: [] as EdisApproval[], entered: false });
  useBackKey(leave);

  const holdings = useServerData({
    load: async ({ ask }) => {
      const reply = await ask(getHoldings, { filterObj: sortSent(NOTHING_CHOSEN), isForceRefresh: false });
      if (!Array.isArray(reply.edisApprovalDetails)) throw new Error('The reply lacks its approvals');
      return reply;
    },
    // Each reply resets the selection.
    reloadOn: [],
  });
  const page = useServerData({
    // The number, since each attempt needs a page of its own.
    query: { number: choice.number, approvalDetails: choice.approvalDetails },
    paused: choice.number === 0,
    load: ({ ask }, { approvalDetails }) =>
      ask(edisConfigDetails, { isApproveAll: 'false', isHoldingsFlow: 'true', approvalDetails }),
    reloadOn: [],
    emptyInfoIDs: [],
    onFailure: onFailureResp,
  });

  const proceed = (approvalDetails: EdisApproval[]) => {
    setChoice((last) => ({ number: last.number + 1, approvalDetails, entered: false }));
    const onEnter = () => setChoice((last) => ({ ...last, entered: true }));
    openPopUp(TpinPanel, { onEnter }, { label: CONSTANT_VALUES.TPIN_VERIFICATION });
  };

  const address = page.data?.url;
  const isEntered = choice.entered && address !== NO_PAGE;
  const retry = page.state === 'failed' || address === '' ? page.reload : undefined;
  const { state, reload } = holdings;
  return (
    <>
      <View {...(isEntered && COVERED)} style={[styles.fill, isEntered && styles.covered]}>
        <NavigationHeader leave="close" title="Authorise sell transaction" onLeave={leave} />
        {state === 'loading' || state === 'failed' ? (
          <ListStates list={{ state, reload }} empty={null} />
        ) : (
          <PageFocus shown={!isEntered}>
            <ApprovalList
              offered={holdings.data?.edisApprovalDetails ?? []}
              holdings={holdings.data?.positionsList ?? []}
              onProceed={proceed}
            />
          </PageFocus>
        )}
      </View>
      {isEntered && (
        <Appearing by="push" style={[StyleSheet.absoluteFill, styles.page]}>
          <EdisPage address={address ?? ''} retry={retry} rule={hasEnded} onLeave={leave} />
        </Appearing>
      )}
    </>
  );
}

export const SellAuthorisationScreen = screen(SellAuthorisation);

const sheet = themedStyles((c) => ({
  fill: { flex: 1 },
  covered: { pointerEvents: 'none' },
  page: { backgroundColor: c.BG_COLOR },
}));
