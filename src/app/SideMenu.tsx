import { type DrawerContentComponentProps, useDrawerStatus } from '@react-navigation/drawer';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useLatest } from '@/components/common/base/useLatest';
import { Icon, Picture, type PictureName } from '@/components/common/icons';
import { useServerData } from '@/components/common/load/useServerData';
import { Unfolding } from '@/components/common/motion/Unfolding';
import { UnfoldingPage } from '@/components/common/motion/UnfoldingPage';
import { onFocusedScreen } from '@/components/common/screen/focusedScreen';
import { screen } from '@/components/common/screen/screen';
import { type Screen, useScreen } from '@/components/common/screen/useScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { REPORT_FILTERS } from '@/components/screens/postlogin/reports/engine/filterList';
import { REPORTS } from '@/components/screens/postlogin/reports/reportTitles';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { ALERT_MESSAGES } from '@/constants/messages';
import { logAnalyticsEvent } from '@/platform/analytics';
import { onBackKey } from '@/platform/backKey';
import type { RequestFailure } from '@/services/api/placeRequest';
import { goTo } from '@/services/navigation';
import { logOff } from '@/services/session/logOff';
import { useAppSelector } from '@/store/rootStore';
import { TYPE } from '@/utils/fonts';
import { ENTRIES_BELOW_REPORTS, entriesAboveReports, type MenuEntry } from './menuEntries';

interface SideMenuProps extends DrawerContentComponentProps {
  /** Shows a loader over the whole drawer during the logout. */
  drawerLoader: (loading: boolean) => void;
}

function Menu({ drawerLoader, navigation }: SideMenuProps) {
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  const { cusName, loginID, showEsipTab, showBasketTab } = useAppSelector((state) => state.loginStore);
  const open = useDrawerStatus() === 'open';
  const logout = useLogout(drawerLoader, open);
  // Each opening begins with the reports folded. Not each closing, because the client still sees the menu slide out.
  const [openings, setOpenings] = useState(0);
  useEffect(() => {
    if (!open) return;
    setOpenings((count) => count + 1);
    return onBackKey(() => {
      navigation.closeDrawer();
      return true;
    });
  }, [open, navigation]);

  const choose = ({ open: openEntry, event }: MenuEntry) => {
    openEntry();
    if (event) logAnalyticsEvent(event);
  };
  const entry = (item: MenuEntry) => (
    <Row key={item.label} label={item.label} icon={item.icon} disabled={!open} onPress={() => choose(item)} />
  );

  return (
    <View aria-hidden={!open} style={[styles.menu, { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.header}>
        <Text numberOfLines={2} style={styles.name}>
          {cusName || ' '}
        </Text>
        <Text style={styles.loginID}>{loginID || ' '}</Text>
      </View>
      <ScrollView role="menu" contentContainerStyle={styles.entries}>
        <UnfoldingPage>
          {entriesAboveReports({ showEsipTab, showBasketTab }).map(entry)}
          <Reports key={openings} open={open} />
          {ENTRIES_BELOW_REPORTS.map(entry)}
          <Row label="Logout" icon="LogoutHighlight" disabled={!open} onPress={logout} />
        </UnfoldingPage>
      </ScrollView>
    </View>
  );
}

export const SideMenu = screen(Menu, { isSideMenu: true });

function Row(props: { label: string; icon: PictureName; disabled: boolean; onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityRole="menuitem"
      disabled={props.disabled}
      style={styles.row}
      onPress={props.onPress}
    >
      <Picture name={props.icon} size={22} />
      <Text style={styles.label}>{props.label}</Text>
    </Touchable>
  );
}

function Reports({ open }: { open: boolean }) {
  const styles = useStyles(sheet);
  const [unfolded, setUnfolded] = useState(false);
  // All reports need their filters. After a failure they are loaded again without a message.
  useServerData({
    load: ({ kept }) => kept(REPORT_FILTERS),
    paused: !unfolded,
    reloadOn: [],
    onFailure: () => {},
  });
  const color = unfolded ? styles.unfolded.color : styles.folded.color;
  return (
    <>
      <Touchable
        accessibilityRole="menuitem"
        accessibilityState={{ expanded: unfolded }}
        disabled={!open}
        style={styles.row}
        onPress={() => setUnfolded(!unfolded)}
      >
        <Picture name={unfolded ? 'ReportsBlue' : 'ReportsHighlight'} size={22} />
        <Text style={[styles.label, unfolded && styles.unfolded]}>Reports</Text>
        <Icon name={unfolded ? 'UpArrow' : 'DownArrow'} size={22} color={color} />
      </Touchable>
      <Unfolding open={unfolded} gap={styles.entries.gap}>
        <View style={styles.reports}>
          {REPORTS.map(([label, screen]) => (
            <Touchable
              key={screen}
              accessibilityRole="menuitem"
              onPress={() => {
                logAnalyticsEvent(ANALYTICS_IDS.SIDE_MENU_TO_REPORTS);
                goTo(screen);
              }}
            >
              <Text style={styles.report}>{label}</Text>
            </Touchable>
          ))}
        </View>
      </Unfolding>
    </>
  );
}

function useLogout(drawerLoader: SideMenuProps['drawerLoader'], open: boolean): () => void {
  const menu = useScreen();
  const isOpen = useLatest(open);

  const tell = ({ showAlertBox, onFailureResp }: Screen, failure: RequestFailure) => {
    if (failure.kind === 'network') {
      showAlertBox({ text: ALERT_MESSAGES.NETWORK_ERROR_2, button: 'OK', cancel: '' });
    } else onFailureResp(failure);
  };
  const confirmed = () => {
    drawerLoader(true);
    logOff((failure) => {
      drawerLoader(false);
      // The client may have closed the menu meanwhile.
      if (isOpen.current) tell(menu, failure);
      else onFocusedScreen((front) => tell(front, failure));
    });
  };
  return () => {
    logAnalyticsEvent(ANALYTICS_IDS.SIDE_MENU_TO_LOGOUT);
    // Not the menu's own question, which would cover what the screen has to tell.
    onFocusedScreen((front) =>
      front.showAlertBox({
        text: 'Do you want to Logout?',
        button: 'LOGOUT',
        onPress: confirmed,
        dismissable: false,
      }),
    );
  };
}

const sheet = themedStyles((c) => ({
  menu: { flex: 1, borderRightWidth: 1, borderColor: c.TAB_TOP_COLOR, backgroundColor: c.BG_COLOR },
  header: { padding: 25 },
  name: { ...TYPE.message, color: c.TAB_ACTIVE },
  loginID: { ...TYPE.captionStrong, color: c.SUB_TEXT },
  entries: { paddingLeft: 25, paddingBottom: 12, gap: 13 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 20, width: '85%', minHeight: 44 },
  label: { ...TYPE.body, color: c.TAB_ACTIVE },
  folded: { color: c.BOTTOM_ICON_INACTIVE },
  unfolded: { color: c.BOTTOM_ICON_ACTIVE },
  reports: { paddingLeft: 42, gap: 5 },
  report: { paddingVertical: 12, ...TYPE.small, color: c.TAB_ACTIVE },
}));
