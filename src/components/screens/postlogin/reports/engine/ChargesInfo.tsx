import { useRef, useState } from 'react';
import { View } from 'react-native';
import { Modal } from '@/components/common/base/Modal';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { getAppInfo } from '@/utils/appConfig';
import { TYPE } from '@/utils/fonts';
import type { Segment } from './report';

const SIZE = 40;
const POINTER = 16;

/** An info button next to the total charges, which opens an explanation. Any touch closes that. */
export function ChargesInfo({ segment }: { segment: Segment | undefined }) {
  const styles = useStyles(sheet);
  const mark = useRef<View>(null);
  const [under, setUnder] = useState<{ x: number; y: number }>();
  const close = () => setUnder(undefined);
  useOnBlur(close);
  const open = () =>
    mark.current?.measure((_x, _y, width, height, x, y) => setUnder({ x: x + width / 2, y: y + height }));
  return (
    <>
      <Touchable accessibilityLabel="About the charges" style={styles.button} onPress={open}>
        <View ref={mark} collapsable={false}>
          <Icon name="Info" size={15} color={styles.mark.color} />
        </View>
      </Touchable>
      {under && (
        <Modal visible transparent label="Total Charges" onBack={close}>
          <Touchable accessibilityLabel="Close" activeOpacity={1} style={styles.backdrop} onPress={close} />
          <View style={[styles.place, { top: under.y }]}>
            <Icon
              name="UpArrowFill"
              size={POINTER}
              color={styles.bubble.borderColor}
              style={{ marginLeft: under.x - POINTER / 2 }}
            />
            <View style={styles.bubble}>
              <Text style={styles.title}>Total Charges</Text>
              <Text style={styles.text}>
                {getAppInfo(segment === 'Commodity' ? 'ComdtyToolTipMsg' : 'EqToolTipMsg')}
              </Text>
            </View>
          </View>
        </Modal>
      )}
    </>
  );
}

const sheet = themedStyles((c) => ({
  // A larger touch area, without moving the neighbours.
  button: {
    width: SIZE,
    height: SIZE,
    marginVertical: -12,
    marginLeft: -7,
    marginRight: -12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  mark: { color: c.INDICATOR },
  backdrop: { flex: 1 },
  place: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  bubble: {
    gap: 4,
    marginTop: -5,
    marginHorizontal: '5%',
    padding: 14,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: c.REPORT_PORTFOLIO_SEPERATOR,
    backgroundColor: c.REPORT_PORTFOLIO_MH_LIST_BG,
  },
  title: { ...TYPE.smallStrong, color: c.FA_HEADTXT },
  text: { ...TYPE.small, color: c.FA_SUBTXT },
}));
