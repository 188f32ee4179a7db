/*
 * Builds an owner's home page around a given look. The inner component gathers the station data
 * and the upgrade check, and passes both on as the props of `Look`. Call it once, outside of
 * rendering: each call makes a new component type, and React would remount the page with its state
 * lost.
 */
import type { ComponentType } from 'react';
import { withGradientBackground } from '../../ui/newui/withGradientBackground';
import { OwnerStationTitle } from '../../ui/station/OwnerStationTitle';
import { useKVRCheck } from './useKVRCheck';
import { type Navigation, type OwnerOverview, useOwnerOverview } from './useOwnerOverview';

export type OverviewProps = OwnerOverview & ReturnType<typeof useKVRCheck> & { navigation: Navigation };

type Frame = NonNullable<Parameters<typeof withGradientBackground>[1]> & { title: { color: string; arrow?: string } };

/** The owner's home page, one station live, in one of its looks. */
export function ownerOverview(Look: ComponentType<OverviewProps>, { title, ...frame }: Frame) {
  function StationOverview({ navigation }: { navigation: Navigation }) {
    const overview = useOwnerOverview();
    const upgrade = useKVRCheck(overview.ownerSelectStation.id, navigation, 'owner/overview', overview.isShare);
    return <Look {...overview} {...upgrade} navigation={navigation} />;
  }
  // `navBar` follows the spread, so this station title replaces any header that the frame brings.
  return withGradientBackground(StationOverview, {
    ...frame,
    navBar: { headerOptions: { headerTitle: () => null, headerLeft: () => <OwnerStationTitle {...title} /> } },
  });
}
