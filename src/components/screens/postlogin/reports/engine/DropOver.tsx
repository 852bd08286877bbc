import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Touchable } from '@/components/common/base/Touchable';
import { Appearing } from '@/components/common/motion/Appearing';
import { useTheme } from '@/components/common/theme/ThemeContext';

interface DropOverProps {
  /** The open list, if any. */
  list: ReactNode;
  onClose: () => void;
  children: ReactNode;
}

/** Content over which a list can open. Then it is dimmed, and a tap on it only closes the list. */
export function DropOver({ list, onClose, children }: DropOverProps) {
  return (
    <View style={styles.area}>
      <View aria-hidden={!!list} style={styles.content}>
        {children}
      </View>
      {list && <Dropped onClose={onClose}>{list}</Dropped>}
    </View>
  );
}

function Dropped({ onClose, children }: Omit<DropOverProps, 'list'>) {
  const { theme, colorPalette } = useTheme();
  const dim = { backgroundColor: colorPalette.BLACK, opacity: theme === 'dark' ? 0.8 : 0.3 };
  return (
    <Appearing style={StyleSheet.absoluteFill}>
      <ScrollView style={[styles.list, { backgroundColor: colorPalette.HEADER }]}>{children}</ScrollView>
      <Touchable
        accessibilityLabel="Close list"
        activeOpacity={dim.opacity}
        style={[styles.dim, dim]}
        onPress={onClose}
      />
    </Appearing>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  content: { flex: 1, zIndex: 0 },
  list: { flexGrow: 0 },
  dim: { flexGrow: 1, minHeight: 48 },
});
