import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { useAppSelector } from '../../core/store';
import { WebFrame, type WebFrameHandle } from '../../platform/webframe';
import type { ChartEvent, ChartOption, ToApp, ToPage } from './page/messages';
import { spokenChart } from './spoken';

export type ChartHandle = {
  /** Replaces the chart's option (`notMerge`), or merges the new one into it. */
  setNewOption(option: ChartOption, settings?: { notMerge?: boolean; lazyUpdate?: boolean }): void;
  dispatchAction(action: Record<string, unknown>): void;
  /** Calls a method of the chart in its page. */
  getInstance(method: string, args?: unknown[]): Promise<unknown>;
};

export type ChartEvents = { [name in 'dataZoom' | 'showTip' | 'hideTip' | 'finished']?: (event: ChartEvent) => void };

type Props = {
  /** Plain data. Where the chart library wants a function stands a `Formatter`. */
  option: ChartOption;
  width?: DimensionValue;
  height?: DimensionValue;
  eventActions?: ChartEvents;
  ref?: Ref<ChartHandle>;
};

let page: string | undefined;
const loadPage = async () => {
  page ??= (await import('./page/chart.page.json')).html;
  return page;
};

/** Draws a chart. The page with the chart library stays open; new data is only handed to it. */
export function APP({ option, width = '100%', height, eventActions = {}, ref }: Props) {
  const [html, setHtml] = useState(page);
  const language = useAppSelector((state) => state.app.locale);
  const frame = useRef<WebFrameHandle>(null);
  const isReady = useRef(false);
  const shown = useRef(option);
  const calls = useRef({ count: 0, open: new Map<number, (value: unknown) => void>() }).current;
  const events = useRef(eventActions);
  events.current = eventActions;

  useEffect(() => {
    if (!html) loadPage().then(setHtml);
  }, [html]);

  const send = (message: ToPage) => {
    if (isReady.current) frame.current?.send(message);
  };
  const draw = (next: ChartOption, replace: boolean) => {
    // The page starts with the last whole option, also when the phone has closed it in the meantime.
    if (replace || !isReady.current) shown.current = replace ? next : { ...shown.current, ...next };
    send({ type: 'option', option: next, isWhole: replace, language, events: Object.keys(events.current) });
  };
  const call = async (method: string, args: unknown[] = []) => {
    if (!isReady.current) return undefined;
    calls.count += 1;
    const id = calls.count;
    return new Promise((resolve) => {
      calls.open.set(id, resolve);
      send({ type: 'call', id, method, args });
    });
  };

  useImperativeHandle(ref, () => ({
    setNewOption: (next, settings) => draw(next, !!settings?.notMerge),
    dispatchAction: (action) => void call('dispatchAction', [action]),
    getInstance: call,
  }));

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new language writes the numbers anew
  useEffect(() => draw(shown.current, true), [language]);

  const receive = (message: ToApp) => {
    if (message.type === 'ready') {
      isReady.current = true;
      draw(shown.current, true);
    } else if (message.type === 'event') {
      events.current[message.name as keyof ChartEvents]?.(message.event);
    } else if (message.type === 'result') {
      calls.open.get(message.id)?.(message.value);
      calls.open.delete(message.id);
    }
  };

  const spoken = spokenChart(option);
  return (
    <View
      accessible={!!spoken}
      accessibilityRole={spoken ? 'image' : undefined}
      accessibilityLabel={spoken || undefined}
      style={{ width, height }}
    >
      {!!html && <WebFrame ref={frame} html={html} title="chart" onMessage={(message) => receive(message as ToApp)} style={styles.frame} />}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: 'transparent' },
});
