/** What the app and the chart page tell each other. Everything travels as JSON. */
export type ChartOption = Record<string, unknown>;

/** The part of the category axis that is shown, in percent. */
export type ZoomWindow = { start?: number; end?: number };

export type ChartEvent = ZoomWindow & {
  /** Where the tooltip points to. */
  x?: number;
  y?: number;
  dataIndex?: number;
};

export type ToPage =
  | { type: 'option'; option: ChartOption; isWhole: boolean; language: string; events: string[] }
  | { type: 'call'; id: number; method: string; args: unknown[] };

export type ToApp = { type: 'ready' } | { type: 'event'; name: string; event: ChartEvent } | { type: 'result'; id: number; value: unknown };

/** The window of a zoom event of the chart library: a pinch brings it in a list. */
export function zoomWindow(event: ZoomWindow & { batch?: ZoomWindow[] }): ZoomWindow {
  const { start, end } = event.batch?.[0] ?? event;
  return { start, end };
}
