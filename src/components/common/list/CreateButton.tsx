import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { REFRESH_STRIP_HEIGHT } from '@/components/common/base/RefreshControl';
import { Footer } from '@/components/common/screen/Footer';
import type { ServerList } from './useServerList';

interface CreateButtonProps {
  list: Pick<ServerList<unknown>, 'state'>;
  /** Of the button that floats over the rows. */
  label: string;
  /** Of the wide button below an empty list. */
  firstLabel: string;
  disabled?: boolean;
  onPress: () => void;
}

/** The list's footer: the button covers neither the last row nor "Try Again". */
export const CREATE_BUTTON_ROOM = <View style={{ height: 82 }} />;

/**
 * The button that adds an entry to a list of the client's own, also if that can't be loaded. Stands inside `CurrentRows`,
 * whose line would be covered otherwise.
 */
export function CreateButton({ list, label, firstLabel, ...button }: CreateButtonProps) {
  if (list.state === 'loading') return null;
  return (
    <Footer style={styles.footer}>
      {list.state === 'data' ? (
        <Button {...button} icon="Add" label={label} style={styles.floating} />
      ) : (
        <Button {...button} label={firstLabel} />
      )}
    </Footer>
  );
}

const styles = StyleSheet.create({
  footer: {
    position: 'absolute',
    bottom: 0,
    left: '5%',
    right: '5%',
    paddingTop: 12,
    paddingBottom: REFRESH_STRIP_HEIGHT + 16,
    pointerEvents: 'box-none',
  },
  floating: { alignSelf: 'flex-end', paddingLeft: 16, borderRadius: 25 },
});
