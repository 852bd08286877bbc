import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { goBack } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';

/** A web page below a header. A tap anywhere on the header goes back. */
export function WebLinkPage({ title, children }: { title?: string; children: ReactNode }) {
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  useBackKey(goBack);
  return (
    <View style={[styles.page, { paddingBottom: bottom }]}>
      <Touchable
        accessibilityLabel="Close"
        style={[styles.header, { height: 57 + top, paddingTop: top }]}
        onPress={goBack}
      >
        {title ? (
          <>
            <Icon name="CloseBackNavigation" style={styles.icon} />
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
          </>
        ) : (
          <Text style={styles.close}>Close</Text>
        )}
      </Touchable>
      {children}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  page: { flex: 1, backgroundColor: c.BG_COLOR },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingHorizontal: '5%',
    borderBottomWidth: 1,
    borderColor: c.HEADER_BORDER,
    backgroundColor: c.HEADER,
  },
  icon: { marginLeft: -5 },
  title: { ...TYPE.heading, color: c.HEADER_TEXT },
  close: { ...TYPE.smallStrong, color: c.TAB_INDICATOR },
}));
