import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { RefreshView } from '../classic/RefreshView';
import { Loaded, type LoadedProps } from './Loaded';
import { PageFrame, type PageFrameProps } from './PageFrame';

type Props<T> = PageFrameProps & {
  /** Keeps the focused field above the keyboard. */
  hasFields?: boolean;
  contentStyle?: StyleProp<ViewStyle>;
} & (LoadedProps<T> | { source?: undefined; children?: ReactNode });

/** The ordinary scrolling page. With a `source` it renders failed, loading, empty or content, can be pulled down, and shows its footer once loaded. */
export function Page<T>({ header, footer, hasFields, contentStyle, ...content }: Props<T>) {
  const { source } = content;
  const hasValue = !source || source.value !== undefined;
  return (
    <PageFrame header={header} footer={hasValue && footer}>
      <RefreshView
        hasPullRefresh={!!source}
        isLoading={hasValue && source?.isRefreshing}
        onRefresh={source?.refresh}
        useKeyboardScroll={hasFields}
        contentContainerStyle={[styles.content, contentStyle]}
      >
        {content.source ? <Loaded {...content} /> : content.children}
      </RefreshView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1 } });
