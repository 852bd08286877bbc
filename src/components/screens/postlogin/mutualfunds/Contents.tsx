/*
 * Draws a menu of the mutual fund screens from a table of labels and actions, one row for each
 * entry in the order written. Tapping a row navigates, in some entries with fixed sample
 * parameters. The header's close button calls exitApp instead of going back.
 */
import { Fragment } from 'react';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { Icon } from '@/components/common/icons';
import { RowLine } from '@/components/common/list/RowLine';
import { screen } from '@/components/common/screen/screen';
import { SCREEN_ID } from '@/constants/screens';
import { exitApp } from '@/platform/exitApp';
import { useFundNavigation } from './fundRoutes';
import { useLook } from './look';
import { FundPage } from './pieces/FundPage';
import { SAMPLE_FUND } from './samples';

/** Links to the screens that no other screen opens. */
function Contents() {
  const look = useLook();
  const { navigate } = useFundNavigation();
  // The label is the row's text and its React key, and an object can't hold it twice. String keys
  // keep the order in which they are written, but a label of digits alone would move to the front.
  // The two category entries cover both ways to open that screen: "All" starts without a chosen
  // category, "Mid-Cap" with one.
  const entries: Record<string, () => void> = {
    'Fund quote': () => navigate(SCREEN_ID.MUTUAL_FUNDS_QUOTE, { symDetails: SAMPLE_FUND }),
    'All equity funds': () => navigate(SCREEN_ID.MUTUAL_FUNDS_CATEGORY, { type: 'Equity', filter: 'All' }),
    'Mid-cap funds': () => navigate(SCREEN_ID.MUTUAL_FUNDS_CATEGORY, { type: 'Equity', filter: 'Mid-Cap' }),
    'Handpicked collection': () => navigate(SCREEN_ID.HANDPICK_COLLECTIONS, { item: 'High Return Funds' }),
    'Transaction details': () => navigate(SCREEN_ID.TRANSACTION_DETAILS, { symDetails: SAMPLE_FUND }),
    // From here on the entries navigate without parameters, while the category and collection
    // screens take their titles from those passed above.
    SIPs: () => navigate(SCREEN_ID.MANAGE_SIP),
    Reports: () => navigate(SCREEN_ID.MF_REPORTS),
    Profile: () => navigate(SCREEN_ID.MF_PROFILE),
    Banks: () => navigate(SCREEN_ID.MF_BANK),
    Mandates: () => navigate(SCREEN_ID.MF_MANDATES),
  };
  return (
    <FundPage header={<NavigationHeader spacious title="Mutual funds" leave="close" onLeave={exitApp} />}>
      <ScrollView>
        {Object.entries(entries).map(([label, open]) => (
          <Fragment key={label}>
            <Touchable style={[look.block, look.spread]} onPress={open}>
              <Text style={look.name}>{label}</Text>
              <Icon name="FrontArrow" size={20} />
            </Touchable>
            <RowLine />
          </Fragment>
        ))}
      </ScrollView>
    </FundPage>
  );
}

export const ContentsScreen = screen(Contents);
