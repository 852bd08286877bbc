import { useEffect, useRef } from 'react';
import type { ScrollView as ScrollViewRef } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { tapGuard } from '@/components/common/base/tapGuard';
import { useOwnScroll } from '@/components/common/motion/useOwnScroll';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import type { StripEntry } from './monthPage';

interface StripProps {
  entries: StripEntry[];
  /** The same for all entries, so that the strip can scroll to any of them without measuring. */
  entryWidth: number;
  across: number;
  /** When this changes, the chosen entry is scrolled to the centre. */
  centredFor: unknown;
  allows?: (month: Date) => boolean;
  onPick: (month: Date) => void;
}

/** A row of years or months that scrolls sideways. */
export function Strip({ entries, entryWidth, across, centredFor, allows, onPick }: StripProps) {
  const styles = useStyles(sheet);
  const strip = useRef<ScrollViewRef>(null);
  const placed = useRef(false);
  const ownScroll = useOwnScroll();
  const x = Math.max(0, entries.findIndex(({ shown }) => shown) - (across - 1) / 2) * entryWidth;

  // biome-ignore lint/correctness/useExhaustiveDependencies: the client may have dragged the strip meanwhile
  useEffect(() => {
    if (placed.current) strip.current?.scrollTo({ x, ...ownScroll });
  }, [x, centredFor]);
  const place = () => {
    if (!placed.current) strip.current?.scrollTo({ x, animated: false });
    placed.current = true;
  };

  return (
    <ScrollView
      ref={strip}
      horizontal
      snapToInterval={entryWidth}
      style={styles.strip}
      onContentSizeChange={place}
    >
      {entries.map(({ label, month, shown }) => (
        <Touchable
          key={label.toUpperCase()}
          disabled={allows?.(month) === false}
          accessibilityState={{ selected: shown }}
          style={[styles.entry, { width: entryWidth }]}
          onPress={() => {
            // Or the second half of a double tap would pick what comes under the finger.
            tapGuard.shieldLastTap();
            onPick(month);
          }}
        >
          <Text style={shown ? styles.shown : styles.label}>{label}</Text>
        </Touchable>
      ))}
    </ScrollView>
  );
}

const sheet = themedStyles((c) => ({
  strip: { flexGrow: 0, borderBottomWidth: 1, borderColor: c.SEPERATOR_LINE },
  entry: { height: 44, alignItems: 'center', justifyContent: 'center' },
  label: { ...TYPE.small, color: c.SUB_TEXT },
  shown: { ...TYPE.heading, color: c.TAB_INDICATOR },
}));
