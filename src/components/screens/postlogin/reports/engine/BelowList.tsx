import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/components/common/base/Touchable';
import { Appearing } from '@/components/common/motion/Appearing';
import { useTheme } from '@/components/common/theme/ThemeContext';

interface BelowListProps {
  /** Only while the list is open. */
  closeList?: (() => void) | false;
  /** How high it is, in its container. */
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** What an open list pushes down. Meanwhile it is dimmed, and a tap on it only closes the list. */
export function BelowList({ closeList, style, children }: BelowListProps) {
  const { theme, colorPalette } = useTheme();
  const dim = { backgroundColor: colorPalette.BLACK, opacity: theme === 'dark' ? 0.8 : 0.3 };
  return (
    <View style={style}>
      <View aria-hidden={!!closeList} style={[style, styles.content]}>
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

const styles = StyleSheet.create({ content: { zIndex: 0 }, dim: { flex: 1 } });
