import { useIsFocused } from '@react-navigation/native';
import { CardAnimationContext } from '@react-navigation/stack';
import { type ReactNode, useContext } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

/**
 * Around all screens before or after the login. While these slide over each other, neither takes touches: a tap would
 * press something of the last login, or miss a button that has slid on before the finger is lifted.
 */
export function RootScreen({ children }: { children: ReactNode }) {
  const isInFront = useIsFocused();
  // Undefined for native stacks: there the phone itself keeps the touches back.
  const slide = useContext(CardAnimationContext);
  return (
    <View style={[styles.screen, !isInFront && styles.untouchable]}>
      {children}
      {slide && (
        // Moved by the slide itself, so that the first tap on the screen in its place counts, however busy the app is.
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            {
              transform: [
                {
                  translateX: slide.current.progress.interpolate({
                    inputRange: [0.99, 1],
                    outputRange: [0, -slide.layouts.screen.width],
                    extrapolate: 'clamp',
                  }),
                },
              ],
            },
          ]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // The closed side menu stands beside the screen, and would slide in before it.
  screen: { flex: 1, overflow: 'hidden' },
  untouchable: { pointerEvents: 'none' },
});
