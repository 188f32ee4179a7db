import type { ReactNode, Ref } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type Animated from 'react-native-reanimated';
import { RefreshView } from '../classic/RefreshView';
import { Loaded, type LoadedProps } from './Loaded';
import { PageFrame, type PageFrameProps } from './PageFrame';

type Props<T> = PageFrameProps & {
  /** Keeps the focused field above the keyboard. */
  hasFields?: boolean;
  /** Shows the time of the last update while the page is pulled. */
  showLastUpdateTime?: boolean;
  scrollRef?: Ref<Animated.ScrollView>;
  contentStyle?: StyleProp<ViewStyle>;
} & (LoadedProps<T> | { source?: undefined; children?: ReactNode });

/** The ordinary scrolling page. With a `source` it renders failed, loading, empty or content, can be pulled down, and shows its footer once loaded. */
export function Page<T>({ header, footer, hasFields, showLastUpdateTime, scrollRef, contentStyle, ...content }: Props<T>) {
  const { source } = content;
  const hasValue = !source || source.value !== undefined;
  return (
    <PageFrame header={header} footer={hasValue && footer}>
      <RefreshView
        ref={scrollRef}
        showLastUpdateTime={showLastUpdateTime}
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
