import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Modal } from '@/components/common/base/Modal';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { BottomInset } from '@/components/common/screen/BottomInset';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { heightPer } from '@/utils/sizes';
import { WebFrame } from './WebFrame';

interface WebPageProps {
  visibleWebPage: boolean;
  webLink: string;
  closeWebPage: () => void;
}

/** A full-screen web page. The parent must hide it when `closeWebPage` is called. */
export function WebPage({ visibleWebPage, webLink, closeWebPage }: WebPageProps) {
  const styles = useStyles(sheet);
  const { top } = useSafeAreaInsets();
  useOnBlur(() => visibleWebPage && closeWebPage());
  return (
    <Modal label="Web page" visible={visibleWebPage} animationType="slide" onBack={closeWebPage}>
      <View style={[styles.page, { paddingTop: top }]}>
        <View style={styles.header}>
          <Touchable style={styles.close} onPress={closeWebPage}>
            <Text style={styles.closeText}>Close</Text>
          </Touchable>
        </View>
        <WebFrame address={webLink} />
        <BottomInset />
      </View>
    </Modal>
  );
}

const sheet = themedStyles((c) => ({
  page: { flex: 1, backgroundColor: c.BG_COLOR },
  header: { height: heightPer(9), width: '90%', alignSelf: 'center', justifyContent: 'center' },
  close: { alignSelf: 'flex-start', minHeight: 44, paddingRight: 24, justifyContent: 'center' },
  closeText: { ...TYPE.smallStrong, color: c.TAB_INDICATOR },
}));
