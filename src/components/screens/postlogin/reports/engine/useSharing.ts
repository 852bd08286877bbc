import { allModalsClosed } from '@/components/common/base/Modal';
import { onFocusedScreen } from '@/components/common/screen/focusedScreen';
import { useInView } from '@/components/common/screen/useInView';
import { useScreen } from '@/components/common/screen/useScreen';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { ERROR_INFOID } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { CONSTANT_VALUES } from '@/constants/values';
import { phoneOS } from '@/platform/phoneOS';
import { maySaveReport } from '@/platform/saveReport';
import { placeRequest } from '@/services/api/placeRequest';
import { serverWrite } from '@/services/api/serverWrite';
import { loginEpoch } from '@/services/api/sessionExpiry';
import { downloadReport } from '@/services/downloadReport';
import { getDownloadApi, sendMail } from '../reportCalls';
import type { DownloadQuery } from '../reportRecords';
import type { SharingQueries } from './reportQuery';
import { ShareSheet } from './ShareSheet';

const mailReport = serverWrite(sendMail, { about: 'E-mail of your report', doneText: ({ msg }) => msg });

const tell = (text: string) => onFocusedScreen(({ showToastMessage }) => showToastMessage(text));

/** Returns the function that opens the sheet to e-mail or download the report. */
export function useSharing(id: string): (asOn: string | undefined, queries: SharingQueries) => void {
  const { holdLoader, showAlertBox, showToastMessage, hideToastMessage, onFailureResp } = useScreen();
  const { openPopUp } = useSheet();
  const { send } = useWrite(mailReport, { id });
  const inView = useInView();

  const fetchFile = (query: DownloadQuery) => {
    const release = holdLoader();
    const login = loginEpoch();
    placeRequest(getDownloadApi, query, {
      onSuccess: async ({ data: file }) => {
        release();
        // iOS opens the file, but not while a sheet is open or closing.
        if (phoneOS === 'ios') await allModalsClosed();
        if (login !== loginEpoch()) return;
        if (!(await downloadReport(file))) tell(ALERT_MESSAGES.DOWNLOAD_ERROR);
        else if (phoneOS === 'android') tell(CONSTANT_VALUES.DOWNLOADED_MSG);
      },
      onFailure: (failure) => {
        release();
        if (!inView.current) return;
        // `onFailureResp` ignores "no data", which would look like success here.
        if (failure.infoID === ERROR_INFOID.NO_DATA)
          showToastMessage(failure.infoMsg ?? ALERT_MESSAGES.DOWNLOAD_ERROR);
        else onFailureResp(failure);
      },
    });
  };
  const download = (query: DownloadQuery) =>
    maySaveReport().then(
      (granted) =>
        granted
          ? fetchFile(query)
          : showAlertBox({ text: 'Access Permission denied', button: 'OK', cancel: '' }),
      () => tell(ALERT_MESSAGES.DOWNLOAD_ERROR),
    );

  return (asOn, queries) => {
    // Hides the message about the last one, which would seem to be about this one.
    hideToastMessage();
    const onEmail = (): void => sheet.closeThen(() => send(queries.email));
    const onDownload = (): void => sheet.closeThen(() => download(queries.download));
    const sheet = openPopUp(ShareSheet, { asOn, onEmail, onDownload }, { label: 'Share' });
  };
}
