/*
 * Shows the sample profile as a scrolling column of labelled values.
 */
import { Fragment } from 'react';
import { ScrollView } from '@/components/common/base/ScrollView';
import { RowLine } from '@/components/common/list/RowLine';
import { screen } from '@/components/common/screen/screen';
import { useLook } from './look';
import { FundPage } from './pieces/FundPage';
import { Labelled } from './pieces/Labelled';
import { PROFILE } from './samples';

function Profile() {
  const look = useLook();
  // A line comes before each entry except the first: three entries get two lines, with none at the
  // top or bottom. Labels are the keys too, so they must differ.
  return (
    <FundPage title="Profile">
      <ScrollView bounces={false} contentContainerStyle={look.block}>
        {PROFILE.map(([label, value], index) => (
          <Fragment key={label}>
            {index > 0 && <RowLine />}
            <Labelled label={label} value={value} />
          </Fragment>
        ))}
      </ScrollView>
    </FundPage>
  );
}

export const ProfileScreen = screen(Profile);
