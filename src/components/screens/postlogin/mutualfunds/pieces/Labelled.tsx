import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { useLook } from '../look';

export function Labelled({ label, value }: { label: string; value: string }) {
  const look = useLook();
  return (
    <View style={styles.pair}>
      <Text style={look.label}>{label}</Text>
      <Text style={look.strong}>{value}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ pair: { gap: 4 } });
