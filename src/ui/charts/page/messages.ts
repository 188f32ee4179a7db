/** What the app and the chart page tell each other. Everything travels as JSON. */
export type ChartOption = Record<string, unknown>;

export type ChartEvent = {
  /** The zoom window in percent of the category axis; a pinch brings it in `batch`. */
  start?: number;
  end?: number;
  batch?: { start: number; end: number }[];
  /** Where the tooltip points to. */
  x?: number;
  y?: number;
  dataIndex?: number;
};

export type ToPage =
  | { type: 'option'; option: ChartOption; replace: boolean; language: string; events: string[] }
  | { type: 'call'; id: number; method: string; args: unknown[] };

export type ToApp = { type: 'ready' } | { type: 'event'; name: string; event: ChartEvent } | { type: 'result'; id: number; value: unknown };
