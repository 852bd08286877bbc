import { memo, useCallback, useMemo, useSyncExternalStore } from 'react';
import { Line, Path, Svg } from 'react-native-svg';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { chartLine } from './chartLine';
import { inlineCharts } from './InlineCharts';

interface InlineChartProps {
  symbolToken: string;
  width: number;
  height: number;
}

/** Renders when its chart has loaded, but not for prices. */
export const InlineChart = memo(function InlineChart({ symbolToken, width, height }: InlineChartProps) {
  const { colorPalette } = useTheme();
  const chart = useSyncExternalStore(
    useCallback((listener) => inlineCharts.subscribe(symbolToken, listener), [symbolToken]),
    () => inlineCharts.chartOf(symbolToken),
  );
  const line = useMemo(() => chart && chartLine(chart, width, height), [chart, width, height]);
  if (!line) return null;
  return (
    <Svg width={width} height={height}>
      <Line
        x1={0}
        x2={width}
        y1={line.closeY}
        y2={line.closeY}
        stroke={colorPalette.GRAPH_LINE}
        strokeWidth={0.8}
        strokeDasharray="1 1"
      />
      <Path
        d={line.path}
        fill="none"
        stroke={line.risen ? colorPalette.GREEN_1 : colorPalette.RED_TEXT}
        strokeWidth={0.5}
      />
    </Svg>
  );
});
