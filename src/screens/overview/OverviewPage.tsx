import { type ComponentType, memo, type ReactElement, type ReactNode, useCallback, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type Animated from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import { NetworkLost } from '../../assets/images/EmptyPictures';
import { useIsDrawn } from '../../core/hooks/useIsDrawn';
import { useI18nFormat } from '../../i18n';
import { HistoryDateBar } from '../../ui/charts/history/controls';
import type { History } from '../../ui/charts/history/useHistory';
import { RefreshView } from '../../ui/classic/RefreshView';
import { useScrollTracker } from '../../ui/shared/lists/useScrollTracker';
import type { EmptyProps } from '../../ui/shared/progress/EmptyBlock';
import type { OverviewProps } from './ownerOverview';
import { PageScroll, PageScrollBy } from './pageScroll';

/**
 * What the light and the dark overview draw differently. The components are functions of their own, so that their code waits until they
 * are drawn.
 */
export type OverviewLook = {
  Empty: ComponentType<{
    isCard?: boolean;
    text: string;
    buttonText: string;
    onPress: () => void;
    more?: EmptyProps['more'];
    children?: ReactNode;
  }>;
  isCard: boolean;
  AnimatedHeader: ComponentType<{
    animHeaderValue: SharedValue<number>;
    datePickerOffset: number;
    dateStyle: StyleProp<ViewStyle>;
    children: ReactNode;
  }>;
  dateStyle: StyleProp<ViewStyle>;
};

type Props = Pick<OverviewProps, 'isEmpty' | 'hasNoList' | 'refreshLoading' | 'onRefresh' | 'navigation' | 'chart'> & {
  look: OverviewLook;
  /** The cards above the date bar, each with a key. */
  above: ReactElement[];
  /** The cards below the date bar. They and their code wait for the page's first frame. */
  children: () => ReactNode;
};

const DateBar = memo(({ history }: { history: History }) => <HistoryDateBar history={history} />);

/** The frame of an overview: no station, no answer, or the cards of one station on a scrolling page. */
export function OverviewPage({ isEmpty, hasNoList, refreshLoading, onRefresh, navigation, look, above, chart, children }: Props) {
  const { t } = useI18nFormat();
  const { Empty, isCard, AnimatedHeader, dateStyle } = look;
  const scroll = useScrollTracker();
  const page = useRef<Animated.ScrollView>(null);
  const scrollBy = useCallback(
    (distance: number) => page.current?.scrollTo({ y: scroll.offset.value + distance, animated: false }),
    [scroll.offset],
  );
  const [datePickerOffset, setDatePickerOffset] = useState(0);
  const isDrawn = useIsDrawn();

  const create = () => navigation.navigate('/station/create');
  if (isEmpty) return <Empty isCard={isCard} text={t('overView.noSiteTip')} buttonText={t('overView.addSite')} onPress={create} />;
  if (hasNoList) {
    const more = { title: t('overView.addSite'), onPress: create };
    return (
      <Empty isCard={isCard} text={t('base.nework_error')} buttonText={t('base.retry')} onPress={onRefresh} more={more}>
        <NetworkLost size={150} dark={!isCard} />
      </Empty>
    );
  }
  return (
    <PageScroll value={scroll.offset}>
      <RefreshView
        ref={page}
        showLastUpdateTime
        isLoading={refreshLoading}
        onRefresh={onRefresh}
        // The date bar sticks by its place among its neighbours.
        stickyHeaderIndices={[1]}
        scrollEventThrottle={16}
        onScroll={scroll.onScroll}
      >
        {/* The date bar begins where these end. It cannot tell itself: what sticks has a wrapper, and measures its place in that. */}
        <View onLayout={({ nativeEvent: { layout } }) => setDatePickerOffset(layout.y + layout.height)}>
          <PageScrollBy value={scrollBy}>{above}</PageScrollBy>
        </View>
        {isDrawn ? (
          <AnimatedHeader animHeaderValue={scroll.offset} datePickerOffset={datePickerOffset} dateStyle={dateStyle}>
            <DateBar history={chart} />
          </AnimatedHeader>
        ) : (
          <View />
        )}
        {isDrawn && children()}
      </RefreshView>
    </PageScroll>
  );
}
