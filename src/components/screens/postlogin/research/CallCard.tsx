import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { SignedText } from '@/components/common/values/SignedText';
import { Tag } from '@/components/common/values/Tag';
import { TYPE } from '@/utils/fonts';
import { CallHead, CallPrices, RevisedMark } from './callParts';
import type { ResearchCall } from './researchRecords';
import { sideOf } from './researchRules';

export function CallCard({ call, onPress }: { call: ResearchCall; onPress: () => void }) {
  const styles = useStyles(sheet);
  const c = useTheme().colorPalette;
  const { symObj, tgtOrExitInfo } = call;
  return (
    <Touchable style={styles.card} onPress={onPress}>
      <CallHead call={call} />
      <View>
        <View style={styles.line}>
          <FittedText style={[styles.name, styles.symbol]}>{symObj.symbol}</FittedText>
          <Text style={[styles.detail, styles.goal]}>
            {' Target :  '}
            <Text style={styles.figure}>{tgtOrExitInfo?.value}</Text>
          </Text>
        </View>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.name, styles.detail]}>
            {symObj.symDetails2}
          </Text>
          <Text style={[styles.detail, styles.goal]}>
            {' Return % :  '}
            <SignedText value={tgtOrExitInfo?.return} style={styles.figure} />
          </Text>
        </View>
      </View>
      <View style={styles.marks}>
        <Tag
          text={call.orderAction}
          color="#FFFFFF"
          fill={sideOf(call) === 'BUY' ? c.DARK_GREEN_BG : c.BAR_RED}
        />
        <RevisedMark call={call} />
      </View>
      <CallPrices call={call} />
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  card: {
    marginHorizontal: '5%',
    gap: 10,
    padding: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: c.SEPERATOR_LINE,
    backgroundColor: c.GREY5,
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { flexShrink: 1, maxWidth: '60%' },
  goal: { flexShrink: 0 },
  symbol: { ...TYPE.item, color: c.HEADER_TEXT },
  detail: { ...TYPE.caption, color: c.SUB_TEXT },
  figure: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
  marks: { flexDirection: 'row', alignItems: 'center', gap: 8 },
}));
