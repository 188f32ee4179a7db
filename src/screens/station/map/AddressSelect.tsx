/*
 * Lets the user pick a station's address on a map and hands it to the screen below. The route may
 * bring a known address, which becomes the map's starting place; MapPicker reports the confirmed
 * one, and handBack turns it into the route's result. Alongside, a delayed check may suggest
 * opening the settings when location permission is lacking.
 */
import { useEffect, useLayoutEffect } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { returnBelow } from '../../../core/hooks/returnValue';
import { checkFn, handReslult } from '../../../core/phone/permissions';
import { i18nFormat } from '../../../i18n';
import { alert } from '../../../platform/alert';
import { openAppSettings } from '../../../platform/system';
import { useLook } from '../../../ui/look/look';
import type { StationAddress } from '../form/stationValues';
import type { Place } from './geocoding';
import { MapPicker } from './MapPicker';

declare module '../../../base/routes' {
  interface RouteParams {
    '/common/station-address': { stationAddress?: Partial<StationAddress> } | undefined;
  }
  interface RouteResults {
    '/common/station-address': { stationAddress: StationAddress };
  }
}

/** The phone's own question about the permission comes first. */
const HINT_AFTER_MS = 1000;

function usePermissionHint() {
  useEffect(() => {
    // Clearing the timer can't stop a callback that already awaits the permission check; this flag
    // keeps its alert off later screens.
    let isShown = true;
    const timer = setTimeout(async () => {
      const rating = await handReslult(await checkFn('location'), 'location');
      if (!isShown || rating === undefined || rating === 1) return;
      alert(i18nFormat('EnablePermissionTitle', { title: i18nFormat('station.info.location') }), i18nFormat('tip.permission.location'), [
        { text: i18nFormat('cancel'), style: 'cancel' },
        { text: i18nFormat('ToSetting'), onPress: openAppSettings },
      ]);
    }, HINT_AFTER_MS);
    return () => {
      isShown = false;
      clearTimeout(timer);
    };
  }, []);
}

/**
 * A point is longitude first. The one address text fills both text and value.
 */
function handBack({ point: [longitude, latitude], text, countryShortCode = '' }: Place) {
  returnBelow({ stationAddress: { text, value: text, longitude, latitude, countryShortCode } });
}

export default function AddressSelect({ navigation, route }: ScreenProps<'/common/station-address'>) {
  const { longitude, latitude = 0, text = '', countryShortCode } = route.params?.stationAddress ?? {};
  const isNew = useLook() === 'new';
  // A layout effect sets the header before the first paint, so it doesn't flash in the new look.
  useLayoutEffect(() => navigation.setOptions({ headerShown: !isNew }), [navigation, isNew]);
  usePermissionHint();
  const initial: Place | undefined = longitude ? { point: [longitude, latitude], text, countryShortCode } : undefined;
  // Confirming may wait for a lookup, so the focus is tested when the place arrives, not at the
  // press.
  return <MapPicker initial={initial} onConfirm={(place) => navigation.isFocused() && handBack(place)} onBack={navigation.goBack} />;
}
