/*
 * Tells the client about alerts by toast, on whichever screen has focus. `confirm` vibrates and
 * hands that screen a sentence together with a drawn `Confirmation`, while `remark` hands over
 * plain text only. One word, the `Change`, drives the whole confirmation: it picks the title, ends
 * the sentence and decides on the green band and the icon.
 */
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Picture } from '@/components/common/icons';
import { onFocusedScreen } from '@/components/common/screen/focusedScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { vibrate } from '@/platform/vibration';
import { TYPE, WEIGHT } from '@/utils/fonts';

/**
 * The keys are also printed as words: 'added' gives the title "Alert Added" and the sentence
 * "<symbol> stock alert added". Renaming a key therefore changes what the client reads.
 */
const TITLES = {
  added: 'Alert Added',
  modified: 'Alert Updated',
  enabled: 'Alert Enabled',
  disabled: 'Alert Disabled',
  deleted: 'Alert Deleted',
} as const;

type Change = keyof typeof TITLES;

const VIBRATION_TIME = 500;

/** Confirms a change on the screen that has focus, because the form has closed by then. */
export function confirm(change: Change, symbol: string): void {
  vibrate(VIBRATION_TIME);
  onFocusedScreen(({ showCustomToast }) =>
    showCustomToast(`${symbol} stock alert ${change}`, <Confirmation change={change} symbol={symbol} />),
  );
}

/** Shows a toast without closing the keyboard. */
export function remark(text: string): void {
  onFocusedScreen(({ showCustomToast }) => showCustomToast(text));
}

/**
 * Only 'added' gets the green band and only 'deleted' gets an icon, which borrows its colour from
 * the title style. The other changes show just the two lines of text.
 */
function Confirmation({ change, symbol }: { change: Change; symbol: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.band, change === 'added' && styles.added]}>
      {change === 'deleted' && <Picture name="DeleteIcon2" color={styles.title.color} />}
      <View style={styles.words}>
        <Text style={styles.title}>{TITLES[change]}</Text>
        <Text style={styles.text}>
          <Text style={WEIGHT.bold}>{symbol}</Text> stock alert {change}
        </Text>
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  band: { flexDirection: 'row', alignItems: 'center', minHeight: 80, gap: 14, paddingHorizontal: '5%' },
  added: { backgroundColor: c.GREEN_STROMBOLI },
  words: { flex: 1, gap: 2 },
  title: { ...TYPE.bodyStrong, color: c.TOAST_MSG },
  text: { ...TYPE.small, color: c.TOAST_MSG },
}));
