import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Tag } from '@/components/common/values/Tag';
import { useLook } from '../look';
import type { Fund, ListedFund } from '../samples';
import { Divider } from './Divider';

export function FundTags({ type, cap }: Partial<Fund>) {
  const look = useLook();
  return (
    <View style={look.row}>
      <Tag text={type ?? ''} />
      <Tag text={cap ?? ''} />
    </View>
  );
}

/** A few funds with their returns, which aren't coloured by their sign. */
export function FundRows({ funds }: { funds: readonly ListedFund[] }) {
  const look = useLook();
  return (
    <View role="list">
      {funds.map((fund, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: names repeat, and the list never changes
        <View key={index} role="listitem">
          {index > 0 && <Divider />}
          <View style={look.block}>
            <View style={[look.spread, styles.firstLine]}>
              <Text style={[look.name, look.fill]}>{fund.companyName}</Text>
              <Text style={look.name}>{fund.percentage}</Text>
            </View>
            <FundTags {...fund} />
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ firstLine: { alignItems: 'flex-start' } });
