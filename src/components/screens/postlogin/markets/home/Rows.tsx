import { Fragment, type ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { RowLine } from '@/components/common/list/RowLine';
import { Loader } from '@/components/common/screen/Loader';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { byInstrument, rowKeys } from '@/utils/rowKeys';

interface RowsProps<Row> {
  rows: readonly Row[];
  heads?: ReactNode;
  draw: (row: Row) => ReactNode;
  /** New rows are loading. The old ones keep their height, so that the page doesn't jump. */
  waiting?: boolean;
}

export function Rows<Row>({ rows, heads, draw, waiting }: RowsProps<Row>) {
  const keyAt = rowKeys(rows, byInstrument);
  return (
    <View>
      <View aria-hidden={waiting}>
        {rows.length > 0 ? heads : <NoData />}
        {rows.map((row, place) => (
          <Fragment key={keyAt(place)}>
            {place > 0 && <RowLine />}
            {draw(row)}
          </Fragment>
        ))}
      </View>
      {waiting && <Loader opaque />}
    </View>
  );
}

export function NoData() {
  return <Text style={useStyles(sheet).noData}>No data available</Text>;
}

const sheet = themedStyles((c) => ({
  noData: { paddingVertical: 28, textAlign: 'center', ...TYPE.small, color: c.SUB_TEXT },
}));
