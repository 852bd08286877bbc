import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { BottomInset } from '@/components/common/screen/BottomInset';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { useOwnWatchlists } from '@/components/common/trading/useOwnWatchlists';
import { goBack } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';
import { EditableWatchlist } from './EditableWatchlist';
import { useDeletion } from './useDeletion';
import { useRenaming } from './useRenaming';

/** The client's own watchlists, to be renamed or deleted. */
function EditWatchlists() {
  const styles = useStyles(sheet);
  const { own } = useOwnWatchlists();
  const renaming = useRenaming();
  const askToDelete = useDeletion();
  useBackKey(goBack);

  return (
    <>
      <NavigationHeader title={'Edit\u00a0Watchlist'} leave="close" onLeave={goBack} />
      <KeyboardRoom>
        <FlatList
          data={own.filter(({ isRenameAllwd }) => isRenameAllwd)}
          keyExtractor={({ key }) => key}
          renderItem={({ item }) => (
            <EditableWatchlist group={item} renaming={renaming} onDelete={() => askToDelete(item)} />
          )}
          ListFooterComponent={BottomInset}
          ListEmptyComponent={
            <Text style={styles.empty}>{'No\u00a0watchlists\u00a0available\u00a0for\u00a0edit'}</Text>
          }
        />
      </KeyboardRoom>
    </>
  );
}

export const EditWatchlistsScreen = screen(EditWatchlists);

const sheet = themedStyles((c) => ({
  empty: { marginTop: 120, textAlign: 'center', ...TYPE.small, color: c.SUB_TEXT },
}));
