import { useState } from 'react';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TermsFooter } from '@/components/common/trading/sip/TermsFooter';
import { WebPage } from '@/components/common/web/WebPage';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { configText } from '@/utils/appConfig';

const TERMS = 'Terms and Conditions';

export function SipPadFooter(button: { label: string; disabled: boolean; onPress: () => void }) {
  const styles = useStyles(sheet);
  const [readsTerms, setReadsTerms] = useState(false);
  const address = configText(CONFIG_MESSAGES_KEY.TERMS_AND_CONDITION_LINK, '');
  const link = (
    <Text role="link" style={styles.link} onPress={() => setReadsTerms(true)}>
      {TERMS}
    </Text>
  );
  return (
    <>
      <TermsFooter
        {...button}
        terms={
          <Text>By logging in, I accept the {address ? link : TERMS} of Drelm Quoxlen Market Limited.</Text>
        }
      />
      <WebPage visibleWebPage={readsTerms} webLink={address} closeWebPage={() => setReadsTerms(false)} />
    </>
  );
}

const sheet = themedStyles((c) => ({ link: { textDecorationLine: 'underline', color: c.INDICATOR } }));
