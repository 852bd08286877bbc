import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/common/base/Touchable';
import { Appearing } from '@/components/common/motion/Appearing';
import { useTheme } from '@/components/common/theme/ThemeContext';

interface BelowListProps {
  /** Only while the list is open. */
  closeList?: (() => void) | false;
  children: ReactNode;
}

/**
 * What an open list pushes down. Meanwhile it is dimmed, a tap on it only closes the list, and it is cut off at the end
 * of the screen, so that a page around both doesn't scroll.
 */
export function BelowList({ closeList, children }: BelowListProps) {
  const { theme, colorPalette } = useTheme();
  const dim = { backgroundColor: colorPalette.BLACK, opacity: theme === 'dark' ? 0.8 : 0.3 };
  const height = closeList ? styles.cut : styles.whole;
  return (
    <View style={height}>
      <View aria-hidden={!!closeList} style={[height, styles.content]}>
        {children}
      </View>
      {closeList && (
        <Appearing style={StyleSheet.absoluteFill}>
          <Touchable
            accessibilityLabel="Close list"
            activeOpacity={dim.opacity}
            style={[styles.dim, dim]}
            onPress={closeList}
          />
        </Appearing>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { flexGrow: 1, flexShrink: 1 },
  // Not by `flexBasis`, which phones ignore in a page that scrolls.
  cut: { flexGrow: 1, height: 0, minHeight: 48, overflow: 'hidden' },
  content: { zIndex: 0 },
  dim: { flex: 1 },
});
