import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useScreen } from '@/components/common/screen/useScreen';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ProgressFill } from '@/components/common/trading/ProgressFill';
import { ERROR_INFOID } from '@/constants/codes';
import { CONSTANT_VALUES } from '@/constants/values';
import { serverWrite } from '@/services/api/serverWrite';
import { generateTPin } from '@/services/orders/edisCalls';
import { TYPE } from '@/utils/fonts';

const SENT = 'T-PIN sent to your Registered E-mail Id and Mobile number';
const SEND_TPIN = serverWrite(generateTPin, { about: 'Your new T-PIN', doneText: SENT });
const WAIT = 3000;

/** A sheet that opens the depository's page, where the client enters the T-PIN, or requests a new T-PIN. */
export function TpinPanel({ onEnter }: { onEnter: () => void }) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const { onFailureResp } = useScreen();
  const { send } = useWrite(SEND_TPIN, { loader: false });
  const [sent, setSent] = useState(false);
  const [waiting, setWaiting] = useState(false);

  const generate = () => {
    setWaiting(true);
    send(
      {},
      {
        shows: ['done', 'refused'],
        onDone: () => setSent(true),
        onFailure: (failure) => {
          if (failure.infoID === ERROR_INFOID.NO_DATA) return;
          closePopUp();
          if (failure.kind === 'refused') onFailureResp(failure);
        },
      },
    );
  };
  const enter = () => {
    closePopUp();
    onEnter();
  };

  return (
    <View style={styles.panel}>
      <View style={[styles.words, waiting && styles.dimmed]}>
        <Text accessibilityRole="header" style={styles.title}>
          {CONSTANT_VALUES.TPIN_VERIFICATION}
        </Text>
        <Text style={styles.text}>{sent ? SENT : CONSTANT_VALUES.TPIN_DESCRIPTION}</Text>
      </View>
      <Button label={CONSTANT_VALUES.ENTER_TPIN} disabled={waiting} onPress={enter} />
      {waiting ? (
        <View style={styles.footer}>
          <Text style={styles.text}>{CONSTANT_VALUES.EDIS_PROCESSING}</Text>
          <View style={styles.track}>
            <ProgressFill duration={WAIT} style={styles.fill} onFull={() => setWaiting(false)} />
          </View>
        </View>
      ) : (
        <View style={[styles.footer, styles.line]}>
          <Text style={styles.text}>{sent ? "Haven't received yet? " : "Don't have a T-PIN ? "}</Text>
          <Touchable hitSlop={12} onPress={generate}>
            <Text style={styles.link}>
              {sent ? CONSTANT_VALUES.REGENERATE_TPIN : CONSTANT_VALUES.GENERATE_TPIN}
            </Text>
          </Touchable>
        </View>
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  panel: { paddingHorizontal: 20 },
  words: { gap: 8, marginBottom: 24 },
  dimmed: { opacity: 0.5 },
  title: { ...TYPE.heading, color: c.POPUP_TEXT },
  text: { ...TYPE.small, color: c.SUB_TEXT },
  footer: { height: 60, alignItems: 'center', justifyContent: 'center', gap: 6 },
  line: { flexDirection: 'row' },
  link: { ...TYPE.smallStrong, color: c.INDICATOR },
  track: { width: '40%', height: 2, backgroundColor: c.SEPERATOR_LINE },
  fill: { backgroundColor: c.INDICATOR },
}));
