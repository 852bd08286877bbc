import { useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { RequestFailedView } from '@/components/common/list/RequestFailedView';
import { BottomInset } from '@/components/common/screen/BottomInset';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useWhenInView } from '@/components/common/screen/useInView';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { WebFrame } from '@/components/common/web/WebFrame';
import { phoneOS } from '@/platform/phoneOS';
import { TYPE } from '@/utils/fonts';
import { edisOutcome, HEADING_SCRIPT, type PageEvent } from './edisOutcome';

interface EdisPageProps {
  /** Empty while it is loading. */
  address: string;
  /** Set when the address couldn't be loaded. */
  retry?: () => void;
  /** Called once. False also if the client has gone back. */
  onLeave: (authorised: boolean) => void;
  /** Decides by a page's events whether the sale was authorised. Undefined while that is open. */
  rule?: (event: PageEvent) => boolean | undefined;
}

/** The depository's page, on which the client authorises a sale. */
export function EdisPage({
  address,
  retry,
  onLeave,
  rule = (event) => edisOutcome(event, phoneOS),
}: EdisPageProps) {
  const styles = useStyles(sheet);
  const left = useRef(false);
  // The result may come while a notification has opened another screen. Leaving would then close that one.
  const whenInView = useWhenInView();
  const leave = (authorised: boolean | undefined) => {
    if (authorised === undefined || left.current) return;
    left.current = true;
    whenInView(() => onLeave(authorised));
  };
  useBackKey(() => leave(false));
  return (
    <>
      <Touchable
        accessibilityRole="none"
        accessible={false}
        tabIndex={-1}
        activeOpacity={1}
        onPress={() => leave(false)}
      >
        <NavigationHeader title="EDIS" onLeave={() => leave(false)} />
      </Touchable>
      {retry ? (
        <RequestFailedView refresh={retry} />
      ) : (
        <WebFrame
          address={address}
          // The result may be on any site. If it isn't true, the broker refuses the order.
          hearsAllSites
          script={HEADING_SCRIPT}
          loadingView={
            <View style={styles.loading}>
              <ActivityIndicator size="large" color={styles.text.color} />
              <Text style={styles.text}>Loading</Text>
            </View>
          }
          onMessage={(heading) => leave(rule({ heading }))}
          onNavigate={(navigation) => leave(rule(navigation))}
        />
      )}
      <BottomInset />
    </>
  );
}

const sheet = themedStyles((c) => ({
  loading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    backgroundColor: c.BG_COLOR,
  },
  text: { ...TYPE.body, color: c.INDICATOR },
}));
