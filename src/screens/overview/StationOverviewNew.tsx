/*
 * Builds the dark overview from the props that ownerOverview supplies: a list of cards above the
 * date bar, a function for those below it, and the overlays around the page. OverviewPage does the
 * scrolling and decides when the lower cards are drawn. The state kept here is whether the menu is
 * open; the rest comes in as props.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { AnimatedHeader } from '../../ui/newui/AnimatedHeader';
import { Card } from '../../ui/newui/Card';
import { ConfirmModal } from '../../ui/newui/ConfirmModal';
import { Empty } from '../../ui/newui/Empty';
import { NoticeBar } from '../alarms-messages/shared/NoticeBar';
import { ChartPlace } from './ChartPlace';
import { BatteryPower } from './cards/BatteryPower';
import { LastUpdateTime } from './cards/LastUpdateTime';
import { SocialContributionCardNew } from './cards/SocialContributionCardNew';
import { StationDashBoard } from './cards/StationDashBoard';
import { StationStatusBar } from './cards/StationStatusBar';
import { TotalsCard } from './cards/TotalsCard';
import { type OverviewLook, OverviewPage } from './OverviewPage';
import { type OverviewProps, ownerOverview } from './ownerOverview';
import { StationOverviewMenu } from './StationOverviewMenu';
import { StationPicture } from './scene3d/StationPicture';
import { StationEnergyStatisticsNew } from './statistics/StationEnergyStatisticsNew';
import { PriceCard } from './strategy/PriceCard';
import { SystemStrategyComponentNew } from './strategy/SystemStrategyComponentNew';

/** The dark look of the owner's overview. */
function DarkOverview(props: OverviewProps) {
  const { t } = useI18nFormat();
  // The same chart history reaches the date bar, through the props spread on OverviewPage, and
  // ChartPlace below it. That is how a date picked in the bar moves the chart.
  const { live, chart, strategy, forecast, isShare, totalGeData, deviceListMap, navigation } = props;
  const [isMenuOpen, setMenuOpen] = useState(false);
  // powerData may be undefined, which is why it is read with ?. further down and BatteryPower has
  // a default for it.
  const { stationData, powerData } = live;
  const totals = <TotalsCard key="totals" forecast={forecast} isShare={isShare} totals={totalGeData} Plain={StationDashBoard} />;
  // The order here is the order on the page. OverviewPage puts the whole list into one view, so
  // adding or removing a card does not shift the index by which the date bar sticks. Each element
  // needs its own key, since React tells the members of an array apart by it.
  const above = [
    <View key="station" style={styles.station}>
      <StationStatusBar
        status={stationData.status}
        isOld={live.isOld}
        weatherIcon={stationData.weatherIcon}
        weather={stationData.weather}
        socsyncing={stationData.socsyncing}
      />
    </View>,
    <StationPicture key="picture" live={live} deviceListMap={deviceListMap} isShare={isShare} />,
    <LastUpdateTime key="time" isNewUI updateTimeProps={stationData.updateTimeProps} />,
    <BatteryPower key="battery" powerData={powerData} />,
    <SystemStrategyComponentNew key="strategy" strategy={strategy} revenueData={forecast.AIForecastingData.revenueData} />,
    totals,
    <PriceCard key="prices" strategy={strategy} />,
  ];
  // The lower cards are passed as a function because OverviewPage calls it only once the page is
  // drawn. The notice bar, the menu and the upgrade prompt stand outside OverviewPage, so they do
  // not scroll and also appear when there is no station. The prompt cannot be closed by its mask
  // and is given no cancel handler, so openUpgrade is the one action passed to it. Without
  // powerData, showPercent is true.
  return (
    <>
      <OverviewPage {...props} look={look} above={above}>
        {() => (
          <>
            <Card style={styles.chartCard} contentStyle={styles.chartContent}>
              <StationEnergyStatisticsNew statistics={props.statistics} showPercent={!powerData?.hidePercent} />
              <View style={styles.line} />
              <ChartPlace history={chart} />
            </Card>
            <SocialContributionCardNew
              co2Reduction={stationData.co2Reduction}
              treeEquals={stationData.treeEquals}
              coalReduction={stationData.coalReduction}
            />
          </>
        )}
      </OverviewPage>
      <NoticeBar handleMenuPress={() => setMenuOpen(true)} />
      {isMenuOpen && (
        <StationOverviewMenu
          stationId={props.ownerSelectStation.id}
          name={props.ownerSelectStation.name}
          isShared={isShare}
          navigation={navigation}
          onClose={() => setMenuOpen(false)}
        />
      )}
      {props.isUpgradeNeeded && (
        <ConfirmModal type="force" visible maskClosable={false} content={t('firmware.updateKVRTip')} onConfirm={props.openUpgrade} />
      )}
    </>
  );
}

/** The date bar lies on the top of the chart card. */
const DATE_BAR = 110;

/**
 * The negative margin pulls the chart card up under the date bar, and the equal top padding pushes
 * its content back down. If the views before it end at 600, the card starts at 490 and its content
 * at 600. Change one without the other and the content slides under the bar or leaves a gap.
 * paddingTop wins over padding for that side.
 */
const styles = StyleSheet.create({
  station: { paddingHorizontal: 16 },
  chartCard: { marginTop: -DATE_BAR, marginBottom: 0 },
  chartContent: { padding: 16, paddingTop: DATE_BAR },
  line: { height: 1, marginVertical: 16, backgroundColor: AppTheme.newLineColor },
});

/**
 * Kept outside the component, so its identity stays the same between renders. dateStyle has to be
 * written out even though it is undefined, since OverviewLook does not make it optional. With
 * isCard false, OverviewPage also draws its network picture dark.
 */
const look: OverviewLook = {
  Empty,
  isCard: false,
  AnimatedHeader,
  dateStyle: undefined,
};

/**
 * The wrapping happens once, at load. Inside a render it would give a new component type each
 * time, and React would mount the page anew.
 */
export const StationOverviewNew = ownerOverview(DarkOverview, {
  contentGradientColors: ['#2C3035', '#282C31', '#24272C', '#191B1F', '#16171B'],
  contentGradientLocations: [0, 0.15, 0.35, 0.85, 1],
  headerLocations: [0, 0.4, 1],
  title: { color: '#ffffff', arrow: 'icon_app_arrowDrop' },
});
