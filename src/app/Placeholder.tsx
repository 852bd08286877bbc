import { useRoute } from '@react-navigation/native';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { goBack } from '@/services/navigation';

/** Stands where a feature isn't built yet. */
export function Placeholder() {
  const styles = useStyles(sheet);
  const { name } = useRoute();
  return (
    <View style={styles.screen}>
      <NavigationHeader title={name} onLeave={goBack} />
      <View style={styles.body}>
        <Text style={styles.text}>This part of the app is on its way.</Text>
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  screen: { flex: 1, backgroundColor: c.BG_COLOR },
  body: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  text: { ...TYPE.small, color: c.SUB_TEXT },
}));
