import { memo } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { ChartViewNew } from '../../ui/charts/ChartViewNew';
import { AnimatedHeader } from '../../ui/newui/AnimatedHeader';
import { Card } from '../../ui/newui/Card';
import { ConfirmModal } from '../../ui/newui/ConfirmModal';
import { DatePickerSelect } from '../../ui/newui/DatePickerSelect';
import { Empty } from '../../ui/newui/Empty';
import { Loading } from '../../ui/newui/Loading';
import { ParamSelect } from '../../ui/newui/ParamSelect';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { ChartPlace } from './ChartPlace';
import { LastUpdateTime } from './cards/LastUpdateTime';
import { SocialContributionCardNew } from './cards/SocialContributionCardNew';
import { StationDashBoard } from './cards/StationDashBoard';
import { StationStatusBar } from './cards/StationStatusBar';
import { EnergyFlowDiagram } from './flow/EnergyFlowDiagram';
import { type OverviewLook, OverviewPage } from './OverviewPage';
import { type OverviewProps, ownerOverview } from './ownerOverview';
import { StationEnergyStatisticsNew } from './statistics/StationEnergyStatisticsNew';
import type { StationChart } from './useStationChart';

/** The dark look of the owner's overview. */
function DarkOverview(props: OverviewProps) {
  const { t } = useI18nFormat();
  const { live, chart, isShare, totalGeData, deviceListMap } = props;
  const { stationData, powerData } = live;
  const above = [
    <View key="station" style={styles.station}>
      <StationStatusBar
        status={stationData.status}
        isOld={live.isOld}
        weatherIcon={stationData.weatherIcon}
        weather={stationData.weather}
        socsyncing={stationData.socsyncing}
      />
      <EnergyFlowDiagram
        powerData={powerData}
        loading={live.stationDetailLoading}
        isStale={live.isStale}
        isOld={live.isOld}
        deviceListMap={deviceListMap}
        isShare={isShare}
      />
      <LastUpdateTime isNewUI updateTimeProps={stationData.updateTimeProps} />
    </View>,
    <StationDashBoard key="totals" totals={totalGeData} />,
  ];
  return (
    <>
      <OverviewPage {...props} look={look} above={above} dateBar={() => <DateBar chart={chart} />}>
        {() => (
          <>
            <Card style={styles.chartCard} contentStyle={styles.chartContent}>
              <StationEnergyStatisticsNew statistics={props.statistics} showPercent={!powerData?.hidePercent} />
              <View style={styles.line} />
              <ChartOfStation chart={chart} />
            </Card>
            <SocialContributionCardNew
              co2Reduction={stationData.co2Reduction}
              treeEquals={stationData.treeEquals}
              coalReduction={stationData.coalReduction}
            />
          </>
        )}
      </OverviewPage>
      {props.isUpgradeNeeded && (
        <ConfirmModal type="force" visible maskClosable={false} content={t('firmware.updateKVRTip')} onConfirm={props.openUpgrade} />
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
        <ParamSelect
          options={chart.dataSource}
          value={chart.params}
          legendProps={chart.chartProps.legendProps}
          onChange={chart.handleParamChange}
        />
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={t('base.fullScreen')}
          activeOpacity={0.85}
          hitSlop={12}
          onPress={chart.handleShowFullScreen}
        >
          <CustomIcon name="icon_app_fullscreen" size={24} color={AppTheme.newLabelColor} />
        </TouchableOpacity>
      </View>
      <ChartPlace chart={chart} Chart={ChartViewNew} Loading={Loading} />
    </View>
  );
});

/** The date bar lies on the top of the chart card. */
const DATE_BAR = 110;

const styles = StyleSheet.create({
  station: { paddingHorizontal: 16 },
  chartCard: { marginTop: -DATE_BAR, marginBottom: 0 },
  chartContent: { padding: 16, paddingTop: DATE_BAR },
  line: { height: 1, marginVertical: 16, backgroundColor: AppTheme.newLineColor },
  chartTools: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 16 },
});

const look: OverviewLook = {
  Empty,
  isCard: false,
  AnimatedHeader,
  dateStyle: undefined,
};

export const StationOverviewNew = ownerOverview(DarkOverview, {
  contentGradientColors: ['#2C3035', '#282C31', '#24272C', '#191B1F', '#16171B'],
  contentGradientLocations: [0, 0.15, 0.35, 0.85, 1],
  headerLocations: [0, 0.4, 1],
  title: { color: '#ffffff', arrow: 'icon_app_arrowDrop' },
});
