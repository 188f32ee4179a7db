/*
 * Builds the light overview of one station by filling OverviewPage with cards. The station's
 * picture, totals and prices go in above; the statistics, chart and contribution cards come from a
 * function that the page calls. hasOwnLook, fixed when the module loads, decides between the
 * energy flow diagram and the classic topology card. The strategy card is made once and placed
 * inside whichever of the two is used. Live data, chart, strategy and forecast all arrive as
 * props, so nothing is loaded here except the code of the topology card.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { hasNewAppearanceOdm } from '../../base/brandFeatures';
import { useIsDemo, useIsOwner } from '../../core/session/rights';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { AnimatedHeader } from '../../ui/classic/AnimatedHeader';
import { Card } from '../../ui/classic/Card';
import { ConfirmModal } from '../../ui/classic/ConfirmModal';
import { Empty } from '../../ui/classic/Empty';
import { ChartPlace } from './ChartPlace';
import { LastUpdateTime } from './cards/LastUpdateTime';
import { SocialContributionCard } from './cards/SocialContributionCard';
import { StationDashBoardLegacy } from './cards/StationDashBoardLegacy';
import { StationStatusBar } from './cards/StationStatusBar';
import { TotalsCard } from './cards/TotalsCard';
import { EnergyFlowDiagram } from './flow/EnergyFlowDiagram';
import { later } from './later';
import { type OverviewLook, OverviewPage } from './OverviewPage';
import type { OverviewProps } from './ownerOverview';
import { StationEnergyStatistics } from './statistics/StationEnergyStatistics';
import { PriceCard } from './strategy/PriceCard';
import { SystemStrategyComponent } from './strategy/SystemStrategyComponent';
import { strategyEntry } from './strategy/strategyRules';

/** The maker's own edition has a gradient behind the page, and its own energy picture. */
export const hasOwnLook = hasNewAppearanceOdm.includes(AppTheme.headerKey);

/**
 * Each list of colours has as many entries as its list of positions, and the two must change
 * together. The header ends in the colour with which the content begins, and the content ends in
 * restColor, so no seam shows.
 */
export const lightFrame = {
  isNewUI: false,
  needGradient: hasOwnLook,
  colors: ['#8094FB', '#8EABFA', '#A3C7F9'],
  headerLocations: [0, 0.4, 1],
  contentGradientColors: ['#A3C7F9', '#B9DCF8', '#D7EDF5', '#ECF1F3', '#F2F2F2'],
  contentGradientLocations: [0, 0.15, 0.35, 0.85, 1],
  contentGradientHeight: 350,
  restColor: '#F2F2F2',
};

/**
 * The placeholder must be a function: styles is initialised further down, and reading it while
 * this line runs would throw. Its fixed height of 398 reserves room for the card.
 */
const ClassicTopologyCard = later(
  async () => (await import('./topology/ClassicTopologyCard')).ClassicTopologyCard,
  () => <Card containerStyle={styles.topologyPlace} />,
);

type Props = Omit<OverviewProps, 'ownerSelectStation'> & {
  /** Under the status bar. */
  tags?: ReactNode;
  /** Under the chart. */
  shares?: ReactNode;
};

/** The light overview of one station, for its owner and for its installer. */
export function LightOverview({ tags, shares, ...props }: Props) {
  // tags and shares have been taken out of props by now, so spreading props into OverviewPage does
  // not pass them on.
  const { t } = useI18nFormat();
  const { live, chart, strategy, forecast, isShare, totalGeData, deviceListMap } = props;
  const { stationData, powerData } = live;
  const isDemo = useIsDemo();
  // The hook stands to the left of && so that it is called on every render, whatever the brand.
  const isOwnerOfOtherBrand = useIsOwner() && !hasOwnLook;
  const entry = strategyEntry(strategy.isSingleInverter, strategy.showSystemStrategy, { isOwnerOfOtherBrand, isShare, isDemo });
  // Without an entry this stays falsy, and both pictures then show no strategy card.
  const strategyCard = entry && (
    <SystemStrategyComponent entry={entry} strategy={strategy} revenueData={forecast.AIForecastingData.revenueData} />
  );

  // Only the own look places tags and the update time here; the other branch hands the card the
  // live data and the finished strategy element.
  const station = hasOwnLook ? (
    <View key="station" style={styles.station}>
      <StationStatusBar
        isClassic
        status={stationData.status}
        isOld={live.isOld}
        weatherIcon={stationData.weatherIcon}
        weather={stationData.weather}
        socsyncing={stationData.socsyncing}
      />
      {tags}
      <EnergyFlowDiagram
        isClassic
        powerData={powerData}
        loading={live.stationDetailLoading}
        isStale={live.isStale}
        isOld={live.isOld}
        deviceListMap={deviceListMap}
        isShare={isShare}
      />
      <LastUpdateTime updateTimeProps={stationData.updateTimeProps} />
      {strategyCard}
    </View>
  ) : (
    <ClassicTopologyCard key="station" live={live} systemStrategyElement={strategyCard} />
  );
  // Plain receives the component itself, not an element, so TotalsCard decides whether and with
  // which props to render it.
  const totals = <TotalsCard key="totals" forecast={forecast} isShare={isShare} totals={totalGeData} Plain={StationDashBoardLegacy} />;
  // React needs the keys because these elements travel as an array.
  const above = [station, totals, <PriceCard key="prices" strategy={strategy} />];
  // With no power data yet, hidePercent is undefined and the percentages are shown. The upgrade
  // dialog is visible as long as isUpgradeNeeded holds; it has no cancel button, and confirming
  // calls openUpgrade.
  return (
    <>
      <OverviewPage {...props} look={look} above={above}>
        {() => (
          <>
            <Card containerStyle={styles.chartCard}>
              <StationEnergyStatistics statistics={props.statistics} showPercent={!powerData?.hidePercent} />
              <ChartPlace history={chart} />
            </Card>
            {shares}
            <SocialContributionCard
              co2Reduction={stationData.co2Reduction}
              treeEquals={stationData.treeEquals}
              coalReduction={stationData.coalReduction}
            />
          </>
        )}
      </OverviewPage>
      {props.isUpgradeNeeded && (
        <ConfirmModal
          visible
          title={t('base.tip')}
          content={t('firmware.updateKVRTip')}
          cancelBtn={false}
          confirmText={t('confirm')}
          confirm={props.openUpgrade}
        />
      )}
    </>
  );
}

/**
 * The negative top margin pulls the chart card up by 24, over the end of what stands above it.
 */
const styles = StyleSheet.create({
  station: { paddingHorizontal: 16, paddingTop: 8 },
  topologyPlace: { height: 398, marginTop: 16, marginHorizontal: 16 },
  dateBar: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 8, backgroundColor: '#ffffff' },
  chartCard: { marginHorizontal: 16, marginTop: -24 },
});

/**
 * This has to follow styles, since dateStyle is read as soon as the module loads. Being a constant
 * outside the component, it stays the same object across renders.
 */
const look: OverviewLook = {
  Empty,
  isCard: true,
  AnimatedHeader,
  dateStyle: styles.dateBar,
};
