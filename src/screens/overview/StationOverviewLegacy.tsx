import { memo, useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { NetworkLost } from '../../assets/images/EmptyPictures';
import { useI18nFormat } from '../../i18n';
import { pxToDp } from '../../theme/style';
import { ChartViewLegacy } from '../../ui/charts/ChartViewLegacy';
import { ParamSelectLegacy } from '../../ui/charts/ParamSelectLegacy';
import { AnimatedHeader } from '../../ui/classic/AnimatedHeader';
import { Card } from '../../ui/classic/Card';
import { ConfirmModal } from '../../ui/classic/ConfirmModal';
import { DatePickerSelect } from '../../ui/classic/DatePickerSelect';
import { Empty } from '../../ui/classic/Empty';
import { LoadingIndicator } from '../../ui/classic/LoadingIndicator';
import { RefreshView } from '../../ui/classic/RefreshView';
import { CustomIcon } from '../../ui/shared/icons';
import { LastUpdateTime } from './cards/LastUpdateTime';
import { SocialContributionCard } from './cards/SocialContributionCard';
import { StationDashBoardLegacy } from './cards/StationDashBoardLegacy';
import { StationStatusBar } from './cards/StationStatusBar';
import { EnergyFlowDiagram } from './flow/EnergyFlowDiagram';
import { StationEnergyStatistics } from './statistics/StationEnergyStatistics';
import type { useKVRCheck } from './useKVRCheck';
import type { Navigation, OwnerOverview } from './useOwnerOverview';

type Props = OwnerOverview & ReturnType<typeof useKVRCheck> & { navigation: Navigation };

/** The light look of the owner's overview. */
export function StationOverviewLegacy(props: Props) {
  const { t } = useI18nFormat();
  const { live, chart, isShare, totalGeData, deviceListMap, refreshLoading, onRefresh, navigation } = props;
  const { stationData, powerData } = live;
  const scrollOffsetY = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => {
    scrollOffsetY.value = contentOffset.y;
  });
  const [datePickerOffset, setDatePickerOffset] = useState(0);

  if (props.isEmpty) {
    return (
      <Empty
        isCard
        text={t('overView.noSiteTip')}
        buttonText={t('overView.addSite')}
        onPress={() => navigation.navigate('/station/create')}
      />
    );
  }
  if (props.hasNoList) {
    return (
      <Empty isCard text={t('base.nework_error')} buttonText={t('base.retry')} onPress={onRefresh}>
        <NetworkLost size={150} />
      </Empty>
    );
  }

  // The cards above the date bar: it sticks to the top by its place among its neighbours.
  const above = [
    <View key="station" style={styles.station}>
      <StationStatusBar
        isClassic
        status={stationData.status}
        weatherIcon={stationData.weatherIcon}
        weather={stationData.weather}
        socsyncing={stationData.socsyncing}
      />
      <EnergyFlowDiagram
        isClassic
        powerData={powerData}
        loading={live.stationDetailLoading}
        isStale={live.isStale}
        deviceListMap={deviceListMap}
        isShare={isShare}
      />
      <LastUpdateTime updateTimeProps={stationData.updateTimeProps} />
    </View>,
    <StationDashBoardLegacy key="totals" totals={totalGeData} />,
    // Marks where the date bar begins: what sticks has a wrapper, and measures its place in that.
    <View key="mark" onLayout={({ nativeEvent }) => setDatePickerOffset(nativeEvent.layout.y)} />,
  ];
  return (
    <>
      <RefreshView
        showLastUpdateTime
        isLoading={refreshLoading}
        onRefresh={onRefresh}
        stickyHeaderIndices={[above.length]}
        scrollEventThrottle={16}
        onScroll={onScroll}
      >
        {above}
        <AnimatedHeader animHeaderValue={scrollOffsetY} datePickerOffset={datePickerOffset} dateStyle={styles.dateBar}>
          <DateBar chart={chart} stationDate={stationData.stationDate} />
        </AnimatedHeader>
        <Card containerStyle={styles.chartCard}>
          <StationEnergyStatistics
            stationId={stationData.stationId}
            stationDate={stationData.stationDate}
            charParams={chart.charParams}
            showPercent={!powerData?.hidePercent}
          />
          <StationChart chart={chart} />
        </Card>
        <SocialContributionCard
          co2Reduction={stationData.co2Reduction}
          treeEquals={stationData.treeEquals}
          coalReduction={stationData.coalReduction}
        />
      </RefreshView>
      <ConfirmModal
        visible={props.isUpgradeNeeded}
        title={t('base.tip')}
        content={t('firmware.updateKVRTip')}
        cancelBtn={false}
        confirm={props.openUpgrade}
      />
    </>
  );
}

type Chart = OwnerOverview['chart'];

const DateBar = memo(function DateBar({ chart, stationDate }: { chart: Chart; stationDate?: string }) {
  const { charParams, handleDateChange } = chart;
  return (
    <DatePickerSelect
      tabList={chart.tabList}
      params={{ date: charParams.date ?? '', dateType: charParams.dateType }}
      defaultDate={charParams.date ?? ''}
      defaultDateType={charParams.dateType}
      rightDisabledDate={stationDate || undefined}
      disabled={chart.chartProps.loading}
      tabCallback={chart.handleTabDateChange}
      previousDayCallback={handleDateChange}
      nextDayCallback={handleDateChange}
      pickerConfirmCallback={handleDateChange}
    />
  );
});

const StationChart = memo(function StationChart({ chart }: { chart: Chart }) {
  const { t } = useI18nFormat();
  const { chartProps } = chart;
  return (
    <View>
      <View style={styles.chartTools}>
        <View style={styles.series}>
          <ParamSelectLegacy
            options={chart.dataSource}
            value={chart.params}
            legendProps={chartProps.legendProps}
            onChange={chart.handleParamChange}
          />
        </View>
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={t('base.fullScreen')}
          hitSlop={12}
          onPress={chart.handleShowFullScreen}
        >
          <CustomIcon name="icon_app_fullscreen" size={20} color="#646464" />
        </TouchableOpacity>
      </View>
      <View>
        <ChartViewLegacy
          {...chartProps}
          pure
          enableSocBadge
          loading={false}
          chartHeight={pxToDp(300)}
          isFullScreen={chart.showChartModal}
          onClose={() => chart.handleCloseFullScreen()}
        />
        {chartProps.loading && (
          <View style={styles.chartLoading}>
            <LoadingIndicator />
          </View>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  station: { paddingHorizontal: 16, paddingTop: 8 },
  dateBar: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 8, backgroundColor: '#ffffff' },
  chartCard: { marginHorizontal: 16, marginTop: -24 },
  chartTools: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  series: { flex: 1 },
  chartLoading: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, justifyContent: 'center' },
});
