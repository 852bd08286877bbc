import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useScreen } from '@/components/common/screen/useScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { WebFrame } from '@/components/common/web/WebFrame';
import type { CheckoutPage } from '@/platform/checkout';
import { TYPE } from '@/utils/fonts';

/** The payment gateway's page. It blocks going back, so it has a button of its own in case it never loads. */
export function CheckoutView({ page }: { page: CheckoutPage }) {
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  const { showAlertBox } = useScreen();
  const takeBack = useRef(() => {});
  // Once the gateway has answered, the question is pointless.
  useEffect(() => () => takeBack.current(), []);
  const askToCancel = () => {
    takeBack.current = showAlertBox({
      title: 'Cancel this payment?',
      text: 'If you have already approved it with your bank, please wait for its result.',
      button: 'CANCEL PAYMENT',
      cancel: 'KEEP WAITING',
      destructive: true,
      onPress: page.leave,
    });
  };
  return (
    <View style={[styles.view, { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.bar}>
        <Touchable style={styles.cancel} onPress={askToCancel}>
          <Text style={styles.cancelText}>Cancel payment</Text>
        </Touchable>
      </View>
      {/* If the gateway's first page were loaded again, a payment that is made already would count as failed. */}
      <WebFrame address={page.address} onMessage={page.hear} onLost={page.leave} />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  view: { flex: 1 },
  bar: { alignItems: 'flex-end', borderBottomWidth: 1, borderColor: c.HEADER_BORDER },
  cancel: { height: 56, justifyContent: 'center', paddingHorizontal: 20 },
  cancelText: { ...TYPE.item, color: c.INDICATOR },
}));
