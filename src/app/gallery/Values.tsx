import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Icon, type IconName, Picture, type PictureName } from '@/components/common/icons';
import { GLYPHS } from '@/components/common/icons/glyphs';
import { PICTURES } from '@/components/common/icons/pictures';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { PriceText } from '@/components/common/values/PriceText';
import { SignedText } from '@/components/common/values/SignedText';
import { TYPE } from '@/utils/fonts';
import { Section } from './Section';

const namesOf = <Name extends string>(table: Record<Name, unknown>) => Object.keys(table) as Name[];

export function Values() {
  const styles = useStyles(sheet);
  return (
    <>
      <Section title="Prices and changes">
        <View style={styles.row}>
          <PriceText price="1,234.50" />
          <PriceText price="1,234.55" moved="up" />
          <PriceText price="1,234.45" moved="down" />
        </View>
        <View style={styles.row}>
          {['12.40', '-3.50', '0.00'].map((change) => (
            <SignedText key={change} value={change} text={`${change} (1.20%)`} style={styles.change} />
          ))}
        </View>
      </Section>
      <Section title="Icons">
        <View style={styles.grid}>
          {namesOf<IconName>(GLYPHS).map((name) => (
            <Cell key={name} name={name}>
              <Icon name={name} size={24} />
            </Cell>
          ))}
        </View>
      </Section>
      <Section title="Pictures">
        <View style={styles.grid}>
          {namesOf<PictureName>(PICTURES).map((name) => (
            <Cell key={name} name={name}>
              <Picture name={name} size={32} />
            </Cell>
          ))}
        </View>
      </Section>
    </>
  );
}

function Cell({ name, children }: { name: string; children: React.ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.cell}>
      {children}
      <Text numberOfLines={2} style={styles.name}>
        {name}
      </Text>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  change: { ...TYPE.smallStrong },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 },
  cell: { width: '25%', alignItems: 'center', gap: 6, paddingHorizontal: 4 },
  name: { maxWidth: '100%', textAlign: 'center', ...TYPE.tag, color: c.SUB_TEXT },
}));
