/*
 * Joins the station data from one hook with the upgrade check from another, and draws both in the
 * light look on a gradient background. The upgrade check needs the id of the selected station, so
 * the data hook runs first.
 */
import { hasNewAppearanceOdm } from '../../core/base/records';
import { AppTheme } from '../../theme';
import { withGradientBackground } from '../../ui/newui/withGradientBackground';
import { OwnerStationTitle } from './OwnerStationTitle';
import { StationOverviewLegacy } from './StationOverviewLegacy';
import { useKVRCheck } from './useKVRCheck';
import { type Navigation, useOwnerOverview } from './useOwnerOverview';

/**
 * Worked out once, when the module loads. It decides both the gradient and the title's colour.
 */
const hasOwnLook = hasNewAppearanceOdm.includes(AppTheme.headerKey);

/** The owner's home page: one station, live. */
function StationOverview({ navigation }: { navigation: Navigation }) {
  const overview = useOwnerOverview(navigation);
  const upgrade = useKVRCheck(overview.ownerSelectStation.id, navigation, 'owner/overview');
  // Later props win: a name found in both results is taken from the upgrade check.
  return <StationOverviewLegacy {...overview} {...upgrade} navigation={navigation} />;
}

/**
 * Colours and positions pair up by index, three for the header and five for the content. The
 * header ends in the colour the content starts with, and the content ends in the rest colour, so
 * no seam shows.
 */
export default withGradientBackground(StationOverview, {
  isNewUI: false,
  needGradient: hasOwnLook,
  colors: ['#8094FB', '#8EABFA', '#A3C7F9'],
  headerLocations: [0, 0.4, 1],
  contentGradientColors: ['#A3C7F9', '#B9DCF8', '#D7EDF5', '#ECF1F3', '#F2F2F2'],
  contentGradientLocations: [0, 0.15, 0.35, 0.85, 1],
  contentGradientHeight: 350,
  restColor: '#F2F2F2',
  navBar: {
    headerOptions: {
      headerTitle: () => null,
      headerLeft: () => <OwnerStationTitle color={hasOwnLook ? '#0F0F10' : '#ffffff'} />,
    },
  },
});
