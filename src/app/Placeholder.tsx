import { useRoute } from '@react-navigation/native';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FONT_FAMILY } from '@/constants/fonts';
import { goBack } from '@/services/navigation';
import { useAppSelector } from '@/store/rootStore';

/** Stands where a feature isn't built yet, and shows what was handed to it. */
export function Placeholder() {
  const styles = useStyles(sheet);
  const { name } = useRoute();
  const order = useAppSelector((state) => state.orderPadStore);
  const handed = [order.orderAction, order.symbolObj.symbol, order.symbolObj.exch].filter(Boolean).join(' ');
  return (
    <View style={styles.screen}>
      <Text style={styles.title}>{name}</Text>
      {handed !== '' && <Text style={styles.text}>{handed}</Text>}
      <Text style={styles.text}>This part of the app is on its way.</Text>
      <Touchable onPress={goBack}>
        <Text style={styles.back}>Back</Text>
      </Touchable>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, backgroundColor: c.BG_COLOR },
  title: { fontFamily: FONT_FAMILY.ALS_65, fontSize: 18, color: c.HEADER_TEXT },
  text: { fontFamily: FONT_FAMILY.ALS_45, fontSize: 14, color: c.SUB_TEXT },
  back: { padding: 12, fontFamily: FONT_FAMILY.ALS_65, fontSize: 14, color: c.INDICATOR },
}));
