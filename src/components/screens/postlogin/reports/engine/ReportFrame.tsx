import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { LeaveButton } from '@/components/common/header/LeaveButton';
import { Icon } from '@/components/common/icons';
import { Appearing } from '@/components/common/motion/Appearing';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { goTo, goToTabs } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';
import type { ReportReply } from '../reportRecords';
import { REPORTS, type ReportTitle } from '../reportTitles';
import { BelowList } from './BelowList';
import type { Report } from './report';

/** The header of every report. Its title opens the list of reports. */
export function ReportFrame({ title, children }: { title: ReportTitle; children: ReactNode }) {
  const styles = useStyles(sheet);
  const { top } = useSafeAreaInsets();
  const [dropDown, setDropDown] = useState(false);
  const closeDropdown = () => setDropDown(false);
  useOnBlur(closeDropdown);
  useBackKey(goToTabs);

  const others = dropDown && (
    <Appearing style={styles.others}>
      <ScrollView role="menu">
        {REPORTS.filter(([other]) => other !== title).map(([other, route], index) => (
          <Touchable
            key={route}
            accessibilityRole="menuitem"
            style={[styles.other, index > 0 && styles.line]}
            onPress={() => goTo(route)}
          >
            <Text style={styles.otherTitle}>{other}</Text>
          </Touchable>
        ))}
      </ScrollView>
    </Appearing>
  );
  return (
    <View style={styles.screen}>
      <View style={[styles.bar, { paddingTop: top }]}>
        <LeaveButton leave="close" onLeave={goToTabs} />
        <Touchable
          accessibilityState={{ expanded: dropDown }}
          style={styles.switch}
          onPress={() => setDropDown(!dropDown)}
        >
          <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Icon name={dropDown ? 'UpArrow' : 'DownArrow'} size={22} />
        </Touchable>
      </View>
      {others}
      <BelowList closeList={dropDown && closeDropdown} style={styles.report}>
        {children}
      </BelowList>
    </View>
  );
}

/** The content of a report. A screen of its own, so that its loader doesn't block the header and the tabs. */
export const ReportBody = screen(function ReportBody({ children }: { children: ReactNode }) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  return <View style={[styles.screen, { paddingBottom: bottom }]}>{children}</View>;
});

interface ReportTabsProps<Reply extends ReportReply> {
  title: ReportTitle;
  reports: readonly Report<Reply>[];
  page: (report: Report<Reply>) => ReactNode;
  slides?: boolean;
}

/** A report with a tab for each segment. */
export function ReportTabs<Reply extends ReportReply>(props: ReportTabsProps<Reply>) {
  const { title, reports, page, slides = true } = props;
  const tabs = reports.map((report) => ({
    key: report.type,
    label: report.segment ?? '',
    page: <ReportBody>{page(report)}</ReportBody>,
  }));
  return (
    <ReportFrame title={title}>
      <TopTabs tabs={tabs} slides={slides} />
    </ReportFrame>
  );
}

const sheet = themedStyles((c) => ({
  screen: { flex: 1 },
  report: { flex: 1, minHeight: 48 },
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: '5%', backgroundColor: c.HEADER },
  switch: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', height: 56, gap: 8, marginLeft: 4 },
  title: { flexShrink: 1, ...TYPE.heading, color: c.HEADER_TEXT },
  others: { flexShrink: 1, paddingHorizontal: '5%', backgroundColor: c.HEADER },
  other: { height: 50, justifyContent: 'center', paddingLeft: 38 },
  line: { borderTopWidth: 1, borderColor: c.SEPERATOR_LINE },
  otherTitle: { ...TYPE.body, color: c.HEADER_TEXT },
}));
