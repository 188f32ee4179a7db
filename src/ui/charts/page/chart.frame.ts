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
import { init, use } from 'echarts/core';
import { CanvasRenderer } from 'echarts/renderers';
import { postToApp } from '../../../platform/webframe/postToApp';
import { withFunctions } from './formatters';
import { type ChartEvent, type ChartOption, type ToApp, type ToPage, type ZoomWindow, zoomWindow } from './messages';
import { labelStep } from './zoom';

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

const post = postToApp<ToApp>;

const root = document.getElementById('root') as HTMLElement;
// Drags up and down and the bare mouse wheel scroll the screen around the chart; a pinch zooms, and so does the wheel with Ctrl.
root.style.touchAction = 'pan-y';
root.addEventListener('wheel', (event) => event.ctrlKey || event.stopPropagation(), { capture: true, passive: true });

const chart = init(root);
new ResizeObserver(() => chart.resize()).observe(root);

/** What the person has opened in the chart. It stays when new data comes for the same axis. */
let view: { labels?: string; tip?: { x?: number; y?: number }; zoom?: ZoomWindow; selected?: Record<string, boolean> } = {};
/** The category axis: how many points it has, and the labels left out while all of it is shown. */
let axis: { points: number; step: number; dateType?: string } = { points: 0, step: 0 };

const stepNow = () => labelStep(axis.points, (view.zoom?.end ?? 100) - (view.zoom?.start ?? 0), axis.step, axis.dateType);

chart.on('showtip', (event) => {
  const { x, y } = event as ChartEvent;
  view.tip = { x, y };
});
chart.on('hidetip', () => {
  view.tip = undefined;
});
chart.on('legendselectchanged', (event) => {
  view.selected = (event as { selected: Record<string, boolean> }).selected;
});
chart.on('datazoom', (event) => {
  const before = stepNow();
  view.zoom = zoomWindow(event as ChartEvent);
  if (stepNow() !== before) chart.setOption({ xAxis: { axisLabel: { interval: stepNow() } } });
});

type Drawn = ChartOption & {
  xAxis?: { data?: unknown[]; axisLabel?: { interval?: unknown } };
  dataZoom?: (ZoomWindow & { dateType?: string })[];
  legend?: { selected?: Record<string, boolean> };
};

function replace({ xAxis, dataZoom, legend, ...option }: Drawn) {
  const labels = JSON.stringify(xAxis?.data);
  if (labels !== view.labels) view = { labels };
  // Where the option shows all series, nothing stays hidden, nor does the next refresh hide it again.
  if (legend?.selected) view.selected = legend.selected;
  const own = dataZoom?.[0];
  view.zoom = own && { start: own.start ?? view.zoom?.start ?? 0, end: own.end ?? view.zoom?.end ?? 100 };
  const step = xAxis?.axisLabel?.interval;
  axis = { points: xAxis?.data?.length ?? 0, step: Number(step), dateType: own?.dateType };
  const { tip, zoom, selected } = view;
  chart.setOption(
    {
      // New values stand there at once: nobody has to wait for curves to grow.
      animation: false,
      ...option,
      legend: legend && { selected, ...legend },
      dataZoom: own && { ...own, ...zoom },
      xAxis: typeof step === 'number' ? { ...xAxis, axisLabel: { ...xAxis?.axisLabel, interval: stepNow() } } : xAxis,
    },
    { notMerge: true },
  );
  if (tip) chart.dispatchAction({ type: 'showTip', ...tip });
}

const told = new Set<string>();

function tell(name: string) {
  if (told.has(name)) return;
  told.add(name);
  chart.on(name, (event) => {
    // The library's own event may hold its whole model, or be nothing.
    const { x, y, dataIndex, ...more } = (event ?? {}) as ChartEvent;
    post({ type: 'event', name, event: { ...zoomWindow(more), x, y, dataIndex } });
  });
}

const handlers: { [T in ToPage['type']]: (message: Extract<ToPage, { type: T }>) => void } = {
  option({ option, isWhole, language, events }) {
    events.forEach(tell);
    const next = withFunctions(option, language);
    if (isWhole) replace(next);
    else chart.setOption(next);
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
