const { createChart, AreaSeries, CandlestickSeries } = window.LightweightCharts;

const request = JSON.parse(new URLSearchParams(location.search).get('data'));
const COLOURS = {
  light: { text: '#4a4f57', grid: '#00000010', line: '#017dff' },
  dark: { text: '#b9bec6', grid: '#ffffff14', line: '#54c0ee' },
};
const colours = COLOURS[request.chartTheme] ?? COLOURS.light;
/** Days that each period shows; today alone is drawn minute by minute. */
const PERIODS = { '1D': 0, '1M': 30, '6M': 182, '1Y': 365, '5Y': 5 * 365 };
const MINUTE = 60;
const DAY = 24 * 60 * MINUTE;

/** On a phone, the web view has a bridge. In a browser, the app is the parent page. */
function tell(id) {
  const text = JSON.stringify({ id });
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else window.parent.postMessage(text, location.origin);
}

function onTick(listener) {
  const hear = ({ data }) => typeof data === 'string' && listener(JSON.parse(data));
  // Android's web view sends messages to `document`, all others to `window`.
  document.addEventListener('message', hear);
  window.addEventListener('message', hear);
}

function draw({ precision, days, minutes }) {
  const main = document.querySelector('main');
  const chart = createChart(main, {
    autoSize: true,
    layout: { background: { color: 'transparent' }, textColor: colours.text, fontSize: 11 },
    grid: { vertLines: { visible: false }, horzLines: { color: colours.grid } },
    rightPriceScale: { borderVisible: false, entireTextOnly: true },
    timeScale: {
      borderVisible: false,
      lockVisibleTimeRangeOnResize: true,
      minBarSpacing: 0.1,
      fixLeftEdge: true,
      fixRightEdge: true,
    },
    localization: { locale: 'en-IN' },
  });
  const priceFormat = { type: 'price', precision, minMove: 10 ** -precision };
  const line = chart.addSeries(AreaSeries, {
    priceFormat,
    lineWidth: 2,
    lineColor: colours.line,
    topColor: `${colours.line}40`,
    bottomColor: `${colours.line}00`,
  });
  const candles = chart.addSeries(CandlestickSeries, { priceFormat });
  let span = 0;

  const buttons = Object.entries(PERIODS).map(([label, length]) => {
    const button = Object.assign(document.createElement('button'), { textContent: label });
    button.addEventListener('click', () => {
      span = length;
      for (const each of buttons) each.setAttribute('aria-pressed', each === button);
      line.setData(span ? [] : minutes);
      candles.setData(span ? days.filter(({ time }) => time >= days.at(-1).time - span * DAY) : []);
      chart.timeScale().applyOptions({ timeVisible: !span });
      chart.timeScale().fitContent();
    });
    return button;
  });
  document.querySelector('nav').append(...buttons);
  buttons[0].click();

  const drawn = { at: Date.now(), time: minutes.at(-1).time };
  onTick(({ open, high, low, ltp }) => {
    const time = drawn.time + MINUTE * Math.floor((Date.now() - drawn.at) / 1000 / MINUTE);
    if (minutes.at(-1).time === time) minutes.pop();
    minutes.push({ time, value: Number(ltp) });
    Object.assign(days.at(-1), {
      open: Number(open),
      high: Number(high),
      low: Number(low),
      close: Number(ltp),
    });
    if (span) candles.update(days.at(-1));
    else line.update(minutes.at(-1));
    main.setAttribute('aria-label', `Prices, last traded at ${ltp}`);
  });
}

document.documentElement.style.colorScheme = request.chartTheme;
document.body.style.color = colours.text;
document.querySelector('h1').textContent = request.name;
document.querySelector('header').hidden = request.view !== 'portrait-expand';
for (const button of document.querySelectorAll('header button')) {
  button.addEventListener('click', () => tell(button.id));
}

const { mktSegId, token, ticket } = request;
const response = await fetch(`/chart/prices?${new URLSearchParams({ mktSegId, token, ticket })}`);
if (response.status === 401) tell('sessionTimeout');
else if (response.ok) {
  draw(await response.json());
  tell('startStream');
}
