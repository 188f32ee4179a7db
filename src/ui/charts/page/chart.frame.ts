/// <reference lib="dom" />
import { BarChart, LineChart, PieChart } from 'echarts/charts';
import {
  DatasetComponent,
  DataZoomInsideComponent,
  GridComponent,
  LegendScrollComponent,
  MarkAreaComponent,
  MarkLineComponent,
  MarkPointComponent,
  TooltipComponent,
  VisualMapPiecewiseComponent,
} from 'echarts/components';
import { type EChartsCoreOption, init, use } from 'echarts/core';
import { CanvasRenderer } from 'echarts/renderers';
import { withFunctions } from './formatters';
import type { ChartEvent, ToApp, ToPage } from './messages';

use([
  BarChart,
  LineChart,
  PieChart,
  DatasetComponent,
  DataZoomInsideComponent,
  GridComponent,
  LegendScrollComponent,
  MarkAreaComponent,
  MarkLineComponent,
  MarkPointComponent,
  TooltipComponent,
  VisualMapPiecewiseComponent,
  CanvasRenderer,
]);

const app = (window as { ReactNativeWebView?: { postMessage(text: string): void } }).ReactNativeWebView;
const post = (message: ToApp) => (app ? app.postMessage(JSON.stringify(message)) : window.parent.postMessage(JSON.stringify(message), '*'));

// Drags that go up or down scroll the screen around the chart.
document.body.style.touchAction = 'pan-y';

const root = document.getElementById('root') as HTMLElement;
const chart = init(root);
new ResizeObserver(() => chart.resize()).observe(root);

const told = new Set<string>();

function tell(name: string) {
  if (told.has(name)) return;
  told.add(name);
  chart.on(name, (event) => {
    // The library's own event holds its whole model.
    const { start, end, batch, x, y, dataIndex } = (event ?? {}) as ChartEvent;
    post({ type: 'event', name, event: { start, end, batch: batch?.map((one) => ({ start: one.start, end: one.end })), x, y, dataIndex } });
  });
}

const handlers: { [T in ToPage['type']]: (message: Extract<ToPage, { type: T }>) => void } = {
  option({ option, replace, language, events }) {
    events.forEach(tell);
    // New values stand there at once: nobody has to wait for curves to grow.
    chart.setOption({ animation: false, ...withFunctions(option, language) } as EChartsCoreOption, { notMerge: replace });
  },
  call({ id, method, args }) {
    const run = (chart as unknown as Record<string, unknown>)[method];
    const value = typeof run === 'function' ? run.apply(chart, args) : undefined;
    post({ type: 'result', id, value: typeof value === 'object' ? null : value });
  },
};

function receive(event: Event) {
  const { data } = event as MessageEvent;
  if (typeof data !== 'string' || data[0] !== '{') return;
  const message = JSON.parse(data) as ToPage;
  if (Object.hasOwn(handlers, message.type)) handlers[message.type](message as never);
}
// Android's web view raises messages on the document, all others on the window.
window.addEventListener('message', receive);
document.addEventListener('message', receive);
post({ type: 'ready' });
