import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DOUBLE_TAP_TIME } from '@/components/common/screen/useShutAtFirst';

/**
 * Lies unseen over a window that has just come up, and again whenever its subject changes. The second half of a
 * double tap would close the window by its backdrop, or press what has come under the finger.
 */
export function TapShield({ subject }: { subject?: unknown }) {
  const [seen, setSeen] = useState<{ subject: unknown }>();
  useEffect(() => {
    const timer = setTimeout(() => setSeen({ subject }), DOUBLE_TAP_TIME);
    return () => clearTimeout(timer);
  }, [subject]);
  if (seen && seen.subject === subject) return null;
  return <View collapsable={false} style={styles.shield} onStartShouldSetResponder={() => true} />;
}

const styles = StyleSheet.create({ shield: { ...StyleSheet.absoluteFill, zIndex: 2 } });
