import { WebPage } from '@/components/common/web/WebPage';
import { waitingPage } from '@/services/notifications/pushMessage';
import { saveNotificationContent } from '@/store/notificationStore';
import { useAppDispatch, useAppSelector } from '@/store/rootStore';

/** Shows the page of a tapped notification that the phone itself couldn't open. */
export function NotificationModal() {
  const dispatch = useAppDispatch();
  const address = useAppSelector((state) => waitingPage(state.notificationStore.notificationContent));
  return (
    <WebPage
      visibleWebPage={address !== undefined}
      webLink={address ?? ''}
      closeWebPage={() => dispatch(saveNotificationContent(''))}
    />
  );
}
