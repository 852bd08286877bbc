import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { DataScreen } from '@/components/common/header/DataScreen';
import { useServerList } from '@/components/common/list/useServerList';
import { useOffered } from '@/components/common/load/useOffered';
import { screen } from '@/components/common/screen/screen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CorporateActionRow } from '@/components/common/trading/CorporateActionRow';
import { CONSTANT_VALUES } from '@/constants/values';
import { TYPE } from '@/utils/fonts';
import { entryOf } from '@/utils/marketFilters';
import { Bar, DataList, DateBand } from '../DataList';
import { MARKET_FILTERS } from '../filterLists';
import { FilterChoice, usePick } from './choices';
import { ALL, corporateActionsAll } from './dataCalls';
import { dayRows } from './dayRows';

function CorporateActions() {
  const styles = useStyles(sheet);
  const [category = ALL, pick] = usePick();
  const list = useServerList({
    query: { date: CONSTANT_VALUES.NEXT_WEEK_TXT, category },
    load: ({ ask }, query) => ask(corporateActionsAll, query),
    rows: ({ corpActions }) => dayRows(corpActions),
  });
  const offered = entryOf(useOffered(MARKET_FILTERS.Equity, list), 'corpActions');
  return (
    <DataScreen title="Corporate Actions">
      <DataList
        list={list}
        header={
          <Bar>
            <View style={styles.choice}>
              <FilterChoice filter={offered?.categoryFilter} picked={category} onPick={pick} />
            </View>
          </Bar>
        }
        renderRow={({ dateTitle, entry }) => (
          <>
            {dateTitle ? <DateBand date={dateTitle} /> : null}
            {entry ? (
              <CorporateActionRow record={entry} />
            ) : (
              <Text style={styles.none}>No actions under this date</Text>
            )}
          </>
        )}
      />
    </DataScreen>
  );
}

export const CorporateActionsScreen = screen(CorporateActions);

const sheet = themedStyles((c) => ({
  // The choice may come after the rows, and mustn't move them.
  choice: { flex: 1, minHeight: 44 },
  none: { padding: 20, textAlign: 'center', ...TYPE.small, color: c.SUB_TEXT },
}));
