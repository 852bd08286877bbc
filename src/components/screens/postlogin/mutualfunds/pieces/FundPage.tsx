import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { Icon } from '@/components/common/icons';
import { Footer } from '@/components/common/screen/Footer';
import { AlwaysDark } from '@/components/common/theme/ThemeContext';
import { goBack } from '@/services/navigation';
import { DARK, useLook } from '../look';

interface FundPageProps {
  title?: string;
  leave?: 'back' | 'close';
  /** Shows a magnifier in the header, which isn't a button. */
  searchMark?: boolean;
  /** Instead of the default header. */
  header?: ReactNode;
  /** Shown below the scrolling content. */
  footer?: ReactNode;
  /** The content is a `Form` with a footer of its own. */
  ownFooter?: boolean;
  children?: ReactNode;
}

/** The layout of every mutual-fund screen. It is always dark, but sheets and toasts have the client's theme. */
export function FundPage({ title, leave, searchMark, header, footer, ownFooter, children }: FundPageProps) {
  const look = useLook();
  const { bottom } = useSafeAreaInsets();
  return (
    <AlwaysDark>
      <View style={styles.page}>
        {header ?? (
          <NavigationHeader spacious title={title} leave={leave} onLeave={goBack}>
            {searchMark && <Icon name="Search" size={22} />}
          </NavigationHeader>
        )}
        <View style={look.fill}>{children}</View>
        {!ownFooter && (
          <Footer style={{ paddingBottom: bottom }}>
            {footer && <View style={look.block}>{footer}</View>}
          </Footer>
        )}
      </View>
    </AlwaysDark>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: DARK.BG_COLOR } });
