import { useEffect, useRef } from 'react';
import { useTickEffect } from '@/components/common/live/useLive';
import { useTheme } from '@/components/common/theme/ThemeContext';
import type { PageHandle } from '@/components/common/web/PageView';
import { WebFrame } from '@/components/common/web/WebFrame';
import { CONSTANT_VALUES } from '@/constants/values';
import { phoneOS } from '@/platform/phoneOS';
import { endSession } from '@/services/session/endSession';
import { type LiveValues, priceTable } from '@/services/streaming/priceTable';
import { keyOf } from '@/services/streaming/ScreenPrices';
import { getChartIqURL } from '@/utils/chartAddress';
import type { SymbolRecord } from '@/utils/symbols';
import { type ChartPageMessage, chartTick, readChartMessage } from './chartProtocol';

/** From the quote details. */
export interface ChartSource {
  chartIQURL: string;
  chartReqObj: object;
}

interface ChartFrameProps {
  source: ChartSource;
  expanded?: boolean;
  /** Its ticks are sent to the page once that asks for them. The parent must subscribe to it. */
  streams?: SymbolRecord;
  onMessage?: (message: ChartPageMessage) => void;
}

/** Milliseconds that the small chart takes to draw on Android after its page has loaded. */
const DRAWING_TIME = 1000;

/** The broker's chart page. */
export function ChartFrame({ source, expanded, streams, onMessage }: ChartFrameProps) {
  const { theme } = useTheme();
  const view = expanded
    ? CONSTANT_VALUES.CHART_ORIENTATION_PORTRAIT_EXPAND
    : CONSTANT_VALUES.CHART_ORIENTATION_PORTRAIT;
  const address = getChartIqURL(source.chartIQURL, source.chartReqObj, view, theme);
  const page = useRef<PageHandle>(null);
  const stream = useRef<{ address: string; lastTick?: string }>(undefined);

  const send = (live: LiveValues) => {
    if (stream.current?.address !== address) return;
    const tick = chartTick(live);
    if (tick === undefined || tick === stream.current.lastTick) return;
    stream.current.lastTick = tick;
    page.current?.post(tick);
  };
  // Also while another tab hides the chart, or it would have a gap afterwards.
  const follow = useTickEffect(streams, send);
  useEffect(follow, [follow]);

  const hear = (text: string) => {
    const message = readChartMessage(text);
    if (!message) return;
    if (message === 'startStream') {
      stream.current = { address };
      send(priceTable.values(keyOf(streams)));
    }
    onMessage?.(message);
    if (message === 'sessionTimeout') void endSession('expired');
  };
  return (
    <WebFrame
      ref={page}
      address={address}
      uncached
      drawsFor={!expanded && phoneOS === 'android' ? DRAWING_TIME : undefined}
      onMessage={hear}
    />
  );
}
