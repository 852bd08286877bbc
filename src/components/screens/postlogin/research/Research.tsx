import { View } from 'react-native';
import { AlertBell } from '@/components/common/header/AlertBell';
import { TabHeader } from '@/components/common/header/TabHeader';
import { screen } from '@/components/common/screen/screen';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { CallList, type ResearchSegment } from './CallList';

const SEGMENTS: readonly ResearchSegment[] = [
  {
    segmentType: 'Equity',
    emptyKey: CONFIG_MESSAGES_KEY.EMPTY_RESEARCH_EQ,
    event: ANALYTICS_IDS.RESEARCH_EQUITY,
    startsOn: 1,
  },
  {
    segmentType: 'Derivative',
    emptyKey: CONFIG_MESSAGES_KEY.EMPTY_RESEARCH_DER,
    event: ANALYTICS_IDS.RESEARCH_DERIVATIVES,
  },
  {
    segmentType: 'Currency',
    emptyKey: CONFIG_MESSAGES_KEY.EMPTY_RESEARCH_CUR,
    event: ANALYTICS_IDS.RESEARCH_CURRENCY,
  },
  {
    segmentType: 'Commodity',
    emptyKey: CONFIG_MESSAGES_KEY.EMPTY_RESEARCH_COM,
    event: ANALYTICS_IDS.RESEARCH_COMMODITY,
  },
];

const TABS = SEGMENTS.map((segment) => ({
  key: segment.segmentType,
  label: segment.segmentType,
  page: <CallList {...segment} />,
}));

function Research() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      <TabHeader title={CONSTANT_VALUES.RESEARCH_CALLS_HEADER_TXT}>
        <AlertBell screenName={SCREEN_ID.RESEARCH} />
      </TabHeader>
      <TopTabs tabs={TABS} />
    </View>
  );
}

export const ResearchScreen = screen(Research);

const sheet = themedStyles((c) => ({ screen: { flex: 1, backgroundColor: c.BG_COLOR } }));
