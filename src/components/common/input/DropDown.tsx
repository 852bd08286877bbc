import { useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Modal } from '@/components/common/base/Modal';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { WEIGHT } from '@/constants/fonts';
import { heightPer, widthPer } from '@/utils/sizes';

interface DropDownProps {
  values: readonly string[];
  /** The owner's choice; until it has made one, the first value counts as chosen. */
  opted: string | undefined;
  selectedValue: (value: string) => void;
  showBorder?: boolean;
  textSize?: number;
  arrowSize?: number;
}

interface Place {
  x: number;
  y: number;
  width: number;
}

const ROW = 44;
const MARGIN = 16;

/** Picks one of a few texts. The open list lies over the screen; a tap beside it closes it. */
export function DropDown(props: DropDownProps) {
  const { values, opted, selectedValue, showBorder = true, textSize = 14, arrowSize = 20 } = props;
  const styles = useStyles(sheet);
  const head = useRef<View>(null);
  const [place, setPlace] = useState<Place>();
  const chosen = opted || values[0] || 'No data';
  const others = values.filter((value) => value !== chosen);
  const close = () => setPlace(undefined);

  const line = (open: boolean) => (
    <>
      <Text numberOfLines={1} style={[styles.chosen, { fontSize: textSize }]}>
        {chosen}
      </Text>
      <Icon name={open ? 'UpArrow' : 'DownArrow'} size={arrowSize} color={styles.chosen.color} />
    </>
  );
  return (
    <View ref={head} collapsable={false} style={styles.place}>
      <Touchable
        accessibilityState={{ expanded: place !== undefined }}
        disabled={values.length < 2}
        style={[styles.head, styles.box, !showBorder && styles.borderless]}
        onPress={() => head.current?.measureInWindow((x, y, width) => setPlace({ x, y, width }))}
      >
        {line(false)}
      </Touchable>
      <Modal label="Choices" visible={place !== undefined} transparent animationType="none" onBack={close}>
        {place && (
          <View style={[styles.box, styles.open, placeOfList(place, others.length)]}>
            <Touchable style={styles.head} onPress={close}>
              {line(true)}
            </Touchable>
            <ScrollView role="menu">
              {others.map((value) => (
                <Touchable
                  key={value}
                  accessibilityRole="menuitem"
                  style={styles.entry}
                  onPress={() => {
                    close();
                    selectedValue(value);
                  }}
                >
                  <Text numberOfLines={1} style={[styles.value, { fontSize: textSize }]}>
                    {value}
                  </Text>
                </Touchable>
              ))}
            </ScrollView>
          </View>
        )}
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Close list"
          style={StyleSheet.absoluteFill}
          onPress={close}
        />
      </Modal>
    </View>
  );
}

/** Over its head, growing towards the middle of the window, and moved up where it would leave the window. */
function placeOfList({ x, y, width }: Place, entries: number) {
  const lowest = heightPer(100) - MARGIN - ROW * (entries + 1);
  const toTheLeft = x + width / 2 > widthPer(50);
  return {
    top: Math.max(MARGIN, Math.min(y, lowest)),
    maxHeight: heightPer(100) - 2 * MARGIN,
    minWidth: width,
    maxWidth: widthPer(100) - 2 * MARGIN,
    ...(toTheLeft ? { right: widthPer(100) - x - width } : { left: x }),
  };
}

const sheet = themedStyles((c) => ({
  place: { alignSelf: 'flex-end', maxWidth: '100%' },
  box: { borderWidth: 1, borderRadius: 5, borderColor: c.KEY_BORDER },
  borderless: { borderColor: 'transparent' },
  open: { position: 'absolute', zIndex: 1, backgroundColor: c.DROPDOWN_BG },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: ROW, paddingHorizontal: 10, gap: 10 },
  chosen: { flexGrow: 1, flexShrink: 1, ...WEIGHT.medium, color: c.TAB_ACTIVE },
  entry: { minHeight: ROW, justifyContent: 'center', paddingHorizontal: 10 },
  value: { ...WEIGHT.regular, color: c.FA_SUBTXT },
}));
