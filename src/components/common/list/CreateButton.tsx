import { StyleSheet } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { REFRESH_STRIP_HEIGHT } from '@/components/common/base/RefreshControl';
import type { ServerList } from './useServerList';

interface CreateButtonProps {
  list: Pick<ServerList<unknown>, 'state'>;
  /** Floats over the rows. */
  label: string;
  /** Stands across the foot of an empty list. */
  firstLabel: string;
  disabled?: boolean;
  onPress: () => void;
}

/** As the list's bottom padding, so that the last row can be scrolled out from under the button. */
export const CREATE_BUTTON_ROOM = 82;

/** Follows a list of the client's own things and makes another one; absent until the list is known. */
export function CreateButton({ list, label, firstLabel, ...button }: CreateButtonProps) {
  if (list.state === 'empty') return <Button {...button} label={firstLabel} style={styles.wide} />;
  return list.state === 'data' && <Button {...button} icon="Add" label={label} style={styles.floating} />;
}

const bottom = REFRESH_STRIP_HEIGHT + 16;

const styles = StyleSheet.create({
  wide: { position: 'absolute', bottom, left: '5%', right: '5%' },
  floating: { position: 'absolute', bottom, right: '5%', paddingLeft: 16, borderRadius: 25 },
});
