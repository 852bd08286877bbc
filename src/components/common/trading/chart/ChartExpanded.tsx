import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Modal } from '@/components/common/base/Modal';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture, type PictureName } from '@/components/common/icons';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { openOrderBook } from '@/services/openOrderBook';
import type { OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';
import { ChartFrame, type ChartSource } from './ChartFrame';
import type { ChartPageMessage } from './chartProtocol';
import { useChartOrientation } from './useChartOrientation';

interface ChartExpandedProps {
  source: ChartSource | undefined;
  streams?: SymbolRecord;
  /** The sides that have a button. */
  sides?: readonly OrderAction[];
  /** The parent must unmount the chart. Also called before another screen opens. */
  onClose: () => void;
  onOrder: (side: OrderAction) => void;
  /** Shown instead of the page while there is no source. */
  children?: ReactNode;
}

/** The full-screen chart, in portrait or landscape. */
export function ChartExpanded(props: ChartExpandedProps) {
  const { source, streams, sides = ['BUY', 'SELL'], onClose, onOrder, children } = props;
  const styles = useStyles(sheet);
  const insets = useSafeAreaInsets();
  const { isLandscape, locked, rotatedStyle, rotateBack, switchOrientation } = useChartOrientation();
  const [loads, setLoads] = useState(0);
  // A modal would stay on top of the screen that a notification opens.
  useOnBlur(onClose);

  const leaveFor = (next: () => void) =>
    rotateBack(() => {
      onClose();
      next();
    });
  const order = (side: OrderAction) => leaveFor(() => onOrder(side));
  const obey = (message: ChartPageMessage) => {
    if (message === 'sessionTimeout') onClose();
    else if (message === 'orderPad') order('SELL');
    else if (message === 'orderBook') leaveFor(openOrderBook);
  };

  const reload = <Tool key="reload" label="Reload chart" name="Rotate" onPress={() => setLoads(loads + 1)} />;
  const lock = (
    <Tool
      key="lock"
      label="Landscape"
      name={locked ? 'Landscap_On' : 'Landscap_Off'}
      selected={locked}
      onPress={switchOrientation}
    />
  );
  const orders = [
    sides.includes('BUY') && <Tool key="buy" label="Buy" name="BuyChart" onPress={() => order('BUY')} />,
    sides.includes('SELL') && <Tool key="sell" label="Sell" name="SellChart" onPress={() => order('SELL')} />,
  ];
  const padding = {
    paddingTop: insets.top,
    paddingBottom: insets.bottom,
    paddingLeft: insets.left,
    paddingRight: insets.right,
  };
  return (
    <Modal
      label="Chart"
      visible
      animationType="fade"
      // Turning puts other buttons under the finger, and a phone takes a moment for it.
      contentKey={`${isLandscape} ${locked}`}
      onBack={onClose}
    >
      <View style={[styles.screen, padding, isLandscape && styles.sideways, rotatedStyle]}>
        <View style={isLandscape ? styles.column : styles.bar}>
          <Tool label="Close chart" name="Close_1" onPress={onClose} />
          <View style={isLandscape ? styles.columnTools : styles.barTools}>
            {isLandscape ? [...orders, lock, reload] : [reload, lock, ...orders]}
          </View>
        </View>
        <View style={styles.page}>
          {source ? (
            <ChartFrame key={loads} source={source} expanded streams={streams} onMessage={obey} />
          ) : (
            children
          )}
        </View>
      </View>
    </Modal>
  );
}

interface ToolProps {
  label: string;
  name: PictureName;
  selected?: boolean;
  onPress: () => void;
}

function Tool({ label, name, selected, onPress }: ToolProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityLabel={label}
      accessibilityState={{ selected }}
      style={styles.tool}
      onPress={onPress}
    >
      <Picture name={name} size={25} />
    </Touchable>
  );
}

const BAR = 60;

const sheet = themedStyles((c) => ({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: c.BG_COLOR },
  sideways: { flexDirection: 'row' },
  bar: { height: BAR, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
  barTools: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
  column: { width: BAR, alignItems: 'center', paddingVertical: 8 },
  columnTools: { flex: 1, justifyContent: 'center', gap: 12 },
  tool: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  page: { flex: 1 },
}));
