/*
 * Offers the ways on for a client who doesn't log in by password, and opens the broker's pages.
 * Whether the biometric button or SIGN UP appears depends only on whether `onBiometricLogin` is
 * passed. Both page links end in the same state, `shownPage`, which the web page at the end of the
 * markup follows; an empty text means that it is closed.
 */
import { useState } from 'react';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { WebPage } from '@/components/common/web/WebPage';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { ENVIRONMENT } from '@/constants/environment';
import { logAnalyticsEvent } from '@/platform/analytics';
import { openAddress } from '@/platform/openAddress';
import { phoneOS } from '@/platform/phoneOS';
import { configText } from '@/utils/appConfig';
import { TYPE, WEIGHT } from '@/utils/fonts';

/** The configuration's pages, or the defaults if the start-up has failed. */
const brokerPages = () => ({
  openAccount: configText(CONFIG_MESSAGES_KEY.OPEN_AN_ACCOUNT, ENVIRONMENT.OPEN_ACCOUNT_URL),
  terms: configText(CONFIG_MESSAGES_KEY.TERMS_AND_CONDITION_LINK, ENVIRONMENT.TERMS_URL),
});

/**
 * Shown below the login button: biometric login for a known client, or else a link to open an account; and the terms.
 */
export function OtherLogins({ onBiometricLogin }: { onBiometricLogin?: () => void }) {
  const styles = useStyles(sheet);
  // The function itself is passed, so the addresses are read once, when the component mounts, and
  // stay the same until it is mounted again.
  const [pages] = useState(brokerPages);
  const [shownPage, setShownPage] = useState('');

  const signUp = async () => {
    logAnalyticsEvent(ANALYTICS_IDS.SIGNUP_BTN_CLK);
    // Only Android tries `openAddress`. If that doesn't succeed, and on other systems at once, the
    // page opens inside the app instead.
    const isOpen = phoneOS === 'android' && (await openAddress(pages.openAccount));
    if (!isOpen) setShownPage(pages.openAccount);
  };
  const showTerms = () => {
    logAnalyticsEvent(ANALYTICS_IDS.LOGIN_TRMS_COND_CLK);
    setShownPage(pages.terms);
  };

  return (
    <>
      {onBiometricLogin ? (
        <Button outlined icon="FingerPrint" label="LOGIN WITH BIOMETRIC" onPress={onBiometricLogin} />
      ) : (
        <Button outlined label="SIGN UP" onPress={() => void signUp()} />
      )}
      <Text style={styles.terms}>
        By logging in, I accept the{' '}
        <Text accessibilityRole="link" style={styles.link} onPress={showTerms}>
          Terms and Conditions
        </Text>{' '}
        of {ENVIRONMENT.COMPANY_NAME}.
      </Text>
      <WebPage visibleWebPage={shownPage !== ''} webLink={shownPage} closeWebPage={() => setShownPage('')} />
    </>
  );
}

const sheet = themedStyles((c) => ({
  terms: { textAlign: 'center', ...TYPE.small, color: c.SUB_TEXT },
  link: { ...WEIGHT.medium, color: c.INDICATOR },
}));
