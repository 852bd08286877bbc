import { StyleSheet, View } from 'react-native';
import { DARK } from '../look';

/** The thick bar between sections and between funds. */
export function Divider() {
  return <View style={styles.bar} />;
}

const styles = StyleSheet.create({ bar: { height: 4, backgroundColor: DARK.HEADER_BORDER } });
