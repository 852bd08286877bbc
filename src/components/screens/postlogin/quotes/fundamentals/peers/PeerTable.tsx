import { type ComponentRef, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useOwnScroll } from '@/components/common/motion/useOwnScroll';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { fitting } from '@/components/common/values/fitting';
import { SignedText } from '@/components/common/values/SignedText';
import { openQuote } from '@/services/openQuote';
import { TYPE } from '@/utils/fonts';
import { moderateScale } from '@/utils/sizes';
import type { PeerComparisonRow } from '../fundamentalsRecords';

export interface PeerColumn<Field extends string> {
  label: string;
  field: Field;
  wide?: boolean;
  /** A percentage, in the colour of its sign. */
  signed?: boolean;
}

interface PeerTableProps<Field extends string> {
  columns: readonly PeerColumn<Field>[];
  peers: readonly PeerComparisonRow<Field>[];
}

/** A table with fixed names and figures that scroll horizontally. */
export function PeerTable<Field extends string>({ columns, peers }: PeerTableProps<Field>) {
  const styles = useStyles(sheet);
  const figures = useRef<ComponentRef<typeof ScrollView>>(null);
  const ownScroll = useOwnScroll();
  // biome-ignore lint/correctness/useExhaustiveDependencies: every reply is read from its first column
  useEffect(() => void figures.current?.scrollTo({ x: 0, ...ownScroll }), [peers]);

  const cell = ({ wide }: PeerColumn<Field>) => [styles.cell, wide && styles.wide];
  return (
    <View style={styles.table}>
      <View style={styles.names}>
        <View style={[styles.row, styles.head, styles.nameRow]}>
          <Text style={styles.label}>SCRIP NAME</Text>
        </View>
        {peers.map(({ symObj }) => (
          <Touchable
            key={symObj.symbolToken}
            style={[styles.row, styles.nameRow]}
            onPress={() => openQuote(symObj)}
          >
            <Text numberOfLines={2} style={styles.name}>
              {symObj.symbol}
            </Text>
          </Touchable>
        ))}
      </View>
      <ScrollView ref={figures} horizontal>
        <View>
          <View style={[styles.row, styles.head]}>
            {columns.map((column) => (
              <Text key={column.field} style={[cell(column), styles.label]}>
                {column.label}
              </Text>
            ))}
          </View>
          {peers.map((peer) => (
            <Touchable
              key={peer.symObj.symbolToken}
              style={styles.row}
              onPress={() => openQuote(peer.symObj)}
            >
              {columns.map((column) => {
                const value: string | undefined = peer[column.field];
                const text = column.signed && value ? `${value}%` : value;
                const style = [cell(column), styles.value, fitting(text, column.wide ? 12 : 9)];
                return column.signed ? (
                  <SignedText key={column.field} value={value} text={text} style={style} />
                ) : (
                  <Text key={column.field} style={style}>
                    {text}
                  </Text>
                );
              })}
            </Touchable>
          ))}
        </View>
      </ScrollView>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  table: { flexDirection: 'row' },
  names: { width: '35%', backgroundColor: c.FINANCIALS_HEAD_BG },
  row: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 10,
    borderBottomWidth: 0.5,
    borderColor: c.REPORT_PORTFOLIO_SEPERATOR,
  },
  head: { borderTopWidth: 0.5 },
  nameRow: { paddingLeft: 20, paddingRight: 4 },
  label: { ...TYPE.caption, color: c.FA_SUBTXT },
  name: { flex: 1, ...TYPE.smallStrong, color: c.FA_HEADTXT },
  // As wide as its figures need, so it follows their size.
  cell: { width: moderateScale(75), marginRight: 15, textAlign: 'center' },
  wide: { width: moderateScale(95) },
  value: { ...TYPE.small, color: c.FA_HEADTXT },
}));
