import { memo } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { hasNewAppearanceOdm } from '../../base/records';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { ChartViewLegacy } from '../../ui/charts/ChartViewLegacy';
import { ParamSelectLegacy } from '../../ui/charts/ParamSelectLegacy';
import { AnimatedHeader } from '../../ui/classic/AnimatedHeader';
import { Card } from '../../ui/classic/Card';
import { ConfirmModal } from '../../ui/classic/ConfirmModal';
import { DatePickerSelect } from '../../ui/classic/DatePickerSelect';
import { Empty } from '../../ui/classic/Empty';
import { LoadingIndicator } from '../../ui/classic/LoadingIndicator';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { NoticeBar } from '../alarms-messages/shared/NoticeBar';
import { StationShareList } from '../station/shared/StationShareList';
import { ChartPlace } from './ChartPlace';
import { LastUpdateTime } from './cards/LastUpdateTime';
import { SocialContributionCard } from './cards/SocialContributionCard';
import { StationDashBoardLegacy } from './cards/StationDashBoardLegacy';
import { StationStatusBar } from './cards/StationStatusBar';
import { EnergyFlowDiagram } from './flow/EnergyFlowDiagram';
import { type OverviewLook, OverviewPage } from './OverviewPage';
import { type OverviewProps, ownerOverview } from './ownerOverview';
import { StationEnergyStatistics } from './statistics/StationEnergyStatistics';
import type { StationChart } from './useStationChart';

/** The light look of the owner's overview. */
function LightOverview(props: OverviewProps) {
  const { t } = useI18nFormat();
  const { live, chart, isShare, totalGeData, deviceListMap } = props;
  const { stationData, powerData } = live;
  const above = [
    <View key="station" style={styles.station}>
      <StationStatusBar
        isClassic
        status={stationData.status}
        isOld={live.isOld}
        weatherIcon={stationData.weatherIcon}
        weather={stationData.weather}
        socsyncing={stationData.socsyncing}
      />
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
    </View>,
    <StationDashBoardLegacy key="totals" totals={totalGeData} />,
  ];
  return (
    <>
      <OverviewPage {...props} look={look} above={above} dateBar={() => <DateBar chart={chart} />}>
        {() => (
          <>
            <Card containerStyle={styles.chartCard}>
              <StationEnergyStatistics statistics={props.statistics} showPercent={!powerData?.hidePercent} />
              <ChartOfStation chart={chart} />
            </Card>
            <SocialContributionCard
              co2Reduction={stationData.co2Reduction}
              treeEquals={stationData.treeEquals}
              coalReduction={stationData.coalReduction}
            />
            <StationShareList stationId={props.ownerSelectStation.id} isShare={isShare} isLoading={props.refreshLoading} />
          </>
        )}
      </OverviewPage>
      <NoticeBar color={hasNewAppearanceOdm.includes(AppTheme.headerKey) ? '#0F0F10' : '#ffffff'} />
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

const DateBar = memo(({ chart }: { chart: StationChart }) => <DatePickerSelect {...chart.dateBar} />);

const ChartOfStation = memo(function ChartOfStation({ chart }: { chart: StationChart }) {
  const { t } = useI18nFormat();
  return (
    <View>
      <View style={styles.chartTools}>
        <View style={styles.series}>
          <ParamSelectLegacy
            options={chart.dataSource}
            value={chart.params}
            legendProps={chart.chartProps.legendProps}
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
      <ChartPlace chart={chart} Chart={ChartViewLegacy} Loading={LoadingIndicator} />
    </View>
  );
});

const styles = StyleSheet.create({
  station: { paddingHorizontal: 16, paddingTop: 8 },
  dateBar: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 8, backgroundColor: '#ffffff' },
  chartCard: { marginHorizontal: 16, marginTop: -24 },
  chartTools: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  series: { flex: 1 },
});

const look: OverviewLook = {
  Empty,
  isCard: true,
  AnimatedHeader,
  dateStyle: styles.dateBar,
};
const hasOwnLook = hasNewAppearanceOdm.includes(AppTheme.headerKey);

export const StationOverviewLegacy = ownerOverview(LightOverview, {
  isNewUI: false,
  needGradient: hasOwnLook,
  colors: ['#8094FB', '#8EABFA', '#A3C7F9'],
  headerLocations: [0, 0.4, 1],
  contentGradientColors: ['#A3C7F9', '#B9DCF8', '#D7EDF5', '#ECF1F3', '#F2F2F2'],
  contentGradientLocations: [0, 0.15, 0.35, 0.85, 1],
  contentGradientHeight: 350,
  restColor: '#F2F2F2',
  title: { color: hasOwnLook ? '#0F0F10' : '#ffffff' },
});
