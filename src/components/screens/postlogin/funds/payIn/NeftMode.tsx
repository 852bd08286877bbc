import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { RetryLine } from '@/components/common/list/RetryLine';
import { useServerData } from '@/components/common/load/useServerData';
import { screen } from '@/components/common/screen/screen';
import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import { useScreen } from '@/components/common/screen/useScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import { goBack, goTo } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';
import { getBeneficiaryDetails } from '../fundsCalls';
import { CopiedLabel, CopyValue, useCopiedLabel } from './CopyValue';

/** The broker's account, for a transfer that the client makes at their own bank. */
function NeftMode() {
  const styles = useStyles(sheet);
  const { onFailureResp } = useScreen();
  const { data, state, pending, reload } = useServerData({
    load: ({ ask }) => ask(getBeneficiaryDetails, {}),
    emptyInfoIDs: [],
    onFailure: onFailureResp,
  });
  useLoaderWhile(pending !== undefined);
  const [secondShown, setSecondShown] = useState(false);
  const upper = useCopiedLabel();
  const lower = useCopiedLabel();

  const account = data?.beneficiaryInfo;
  const [lead, stressed] = data?.disclaimerInfo?.header?.split('|') ?? [];
  const disclaimer = data?.disclaimerInfo?.disclaimer;
  const plain = (text: string | undefined) => <Text style={styles.value}>{text}</Text>;
  return (
    <>
      <NavigationHeader title="Select Payment Mode" onLeave={goBack} />
      <ScrollView contentContainerStyle={styles.body}>
        <Text accessibilityRole="header" style={styles.heading}>
          RTGS/NEFT/IMPS transfers
        </Text>
        {state === 'failed' && <RetryLine text="The account could not be loaded." onRetry={reload} />}
        <View style={styles.card}>
          <Detail label="Bank Name">{plain(account?.bankName)}</Detail>
          <Detail label="Beneficiary">{plain(account?.beneficiary)}</Detail>
          <Detail label="Account No.">
            <CopyValue name="account number" value={account?.bankAccount} onCopied={upper.play} />
            {secondShown ? (
              <CopyValue name="second account number" value={account?.bankAccountNo} onCopied={lower.play} />
            ) : (
              <Touchable style={styles.problem} onPress={() => setSecondShown(true)}>
                <Text style={[TYPE.caption, styles.link]}>Having problem in adding this ?</Text>
              </Touchable>
            )}
            <CopiedLabel opacity={upper.opacity} top={-8} />
            <CopiedLabel opacity={lower.opacity} top={76} />
          </Detail>
          <Detail label="IFSC Code">
            <CopyValue name="IFSC code" value={account?.ifsc} onCopied={lower.play} />
          </Detail>
          <Detail label="Account Type">{plain(account?.amountType)}</Detail>
        </View>
        {data?.disclaimerInfo && (
          <View style={styles.disclaimer}>
            <Text style={styles.lead}>
              {lead}
              <Text style={styles.heading}>{stressed}</Text>
            </Text>
            <View style={styles.rule} />
            <Text style={styles.small}>
              {disclaimer}{' '}
              {!!disclaimer && (
                <Text
                  accessibilityRole="link"
                  style={styles.link}
                  onPress={() => goTo(SCREEN_ID.PROFILE_EDIT)}
                >
                  click here
                </Text>
              )}
            </Text>
          </View>
        )}
      </ScrollView>
    </>
  );
}

function Detail({ label, children }: { label: string; children: ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.detail}>
      <Text style={[styles.small, styles.label]}>{label}</Text>
      <View style={styles.values}>{children}</View>
    </View>
  );
}

export const NeftModeScreen = screen(NeftMode);

const sheet = themedStyles((c) => ({
  body: { width: '90%', alignSelf: 'center', gap: 20, paddingTop: 24, paddingBottom: 48 },
  heading: { ...TYPE.heading, color: c.HEADER_TEXT },
  card: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: c.SEPERATOR_LINE,
  },
  detail: { flexDirection: 'row', minHeight: 44 },
  label: { width: '36%', paddingTop: 12 },
  values: { flex: 1 },
  value: { paddingVertical: 12, ...TYPE.item, color: c.HEADER_TEXT },
  problem: { height: 44, justifyContent: 'center' },
  link: { color: c.INDICATOR, textDecorationLine: 'underline' },
  disclaimer: { gap: 12, padding: 16, borderRadius: 12, backgroundColor: c.DISCLAIMER_BG },
  lead: { textAlign: 'center', ...TYPE.small, lineHeight: TYPE.heading.lineHeight, color: c.HEADER_TEXT },
  rule: { height: 1, backgroundColor: c.SEPERATOR_LINE },
  small: { ...TYPE.small, color: c.SUB_TEXT },
}));
