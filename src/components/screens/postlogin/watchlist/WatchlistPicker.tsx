import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { PickOneList } from '@/components/common/list/PickOneList';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { ownLists } from '@/services/watchlists/watchlistModel';
import { mayCreateWatchlist } from '@/services/watchlists/watchlistRules';
import { useAppSelector } from '@/store/rootStore';
import type { WatchlistGroup } from '@/store/watchlistStore';
import { TYPE } from '@/utils/fonts';

/** The sheet to choose a watchlist, with buttons to create and edit lists. */
export function WatchlistPicker({ onPick }: { onPick: (key: string) => void }) {
  const styles = useStyles(sheet);
  const { showToastMessage } = useScreen();
  const { closePopUp } = useSheet();
  const { lists, openKey } = useAppSelector((state) => state.watchlistStore);

  const create = () => {
    if (!mayCreateWatchlist(ownLists(lists))) {
      showToastMessage(ALERT_MESSAGES.MAX_WATCHLIST, TOAST_MSG_MODES.ERROR);
      return;
    }
    goTo(SCREEN_ID.CREATE_WATCHLIST);
    closePopUp();
  };
  const edit = () => {
    goTo(SCREEN_ID.DELETE_WATCHLIST);
    closePopUp();
  };
  const section = (title: string, offered: readonly WatchlistGroup[]) => (
    <PickOneList
      title={title}
      options={offered.map(({ key, watchlistName }) => ({ key, label: watchlistName }))}
      chosen={openKey}
      onPick={(key) => {
        onPick(key);
        closePopUp();
      }}
    />
  );
  return (
    <>
      <View style={styles.entries}>
        <Entry label="Create Watchlist" onPress={create} />
        <Entry label="Edit Watchlist" onPress={edit} />
      </View>
      {section('Custom Watchlist', ownLists(lists))}
      {section(
        'Predefined Watchlist',
        lists.filter(({ preDefined }) => preDefined),
      )}
    </>
  );
}

function Entry({ label, onPress }: { label: string; onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable style={styles.entry} onPress={onPress}>
      <Text style={styles.label}>{label}</Text>
      <Icon name="FrontArrow" size={20} color={styles.label.color} />
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  entries: { width: '90%', alignSelf: 'center', marginBottom: 8 },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  label: { flex: 1, ...TYPE.bodyStrong, color: c.POPUP_TEXT },
}));
