/*
 * Builds the tabbed news screen: a fixed table of eight tabs, each holding its own category page,
 * under one titled header. The table is made once when the module loads, so the page elements stay
 * the same objects over all renders.
 */
import { DataScreen } from '@/components/common/header/DataScreen';
import { screen } from '@/components/common/screen/screen';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { REQUEST_MODES } from '@/constants/codes';
import { NewsCategory } from './NewsCategory';
import type { NewsTopic } from './newsCalls';

/**
 * The category is both the tab's key and what its page requests, so no two tabs may share one.
 */
const tab = (label: string, category: NewsTopic) => ({
  key: category,
  label,
  page: <NewsCategory category={category} />,
});

const TABS = [
  tab('All', REQUEST_MODES.NEWS_ALL),
  tab('Results', REQUEST_MODES.NEWS_RESULT),
  tab('Block Deals', REQUEST_MODES.NEWS_BLOCK_DETAILS),
  tab('Equity', REQUEST_MODES.NEWS_EQUITY),
  tab('Commentary', REQUEST_MODES.NEWS_COMMENTARY),
  tab('Global', REQUEST_MODES.NEWS_GLOBAL),
  tab('Fixed Income', REQUEST_MODES.NEWS_FIXED_INCOME),
  tab('Commodities', REQUEST_MODES.NEWS_COMMODITIES),
];

function NewsBase() {
  return (
    <DataScreen title="News" tabbed>
      <TopTabs tabs={TABS} />
    </DataScreen>
  );
}

export const NewsBaseScreen = screen(NewsBase);
