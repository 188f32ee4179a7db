/*
 * Lets the user choose between a cabinet and a rack, each shown as a drawing, and then confirms in
 * one of two ways. Opened from a form, the page returns the choice to the route named in `from`.
 * Opened with "addList", it writes the choice into the batteries of the device list, adds the
 * devices and then finishes the adding flow.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RouteName, ScreenProps } from '../../../base/routes';
import type { AddDeviceEntry } from '../../../core/cloud/deviceRecords';
import { returnValue } from '../../../core/hooks/returnValue';
import { useBusy } from '../../../core/hooks/useBusy';
import { useIsOwner } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Button } from '../../../ui/look/Button';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { addDevices } from '../../device/shared/addDevices';
import { finishAdding } from '../../device/shared/backToDeviceList';
import { ChoiceCard } from '../../strategy/shared/ChoiceCard';
import { Housing, PAINTS, type Paint } from '../packs/Housing';
import { PLANS } from '../packs/slots';

declare module '../../../base/routes' {
  interface RouteParams {
    '/common/cabinetAppearance': {
      /**
       * The earlier choice, of which only `value` is read, to select a card at the start.
       */
      cabinetType?: { value?: string };
      /** The form that gets the choice; with "addList" this page adds `deviceList` itself. */
      from?: string;
      /**
       * Handed to `finishAdding`, so it matters only with "addList"; an empty string stands in
       * when it is left out.
       */
      stationId?: string;
      deviceList?: AddDeviceEntry[];
    };
  }
  interface RouteResults {
    '/common/cabinetAppearance': { cabinetType: { text: string; value: string } };
  }
}

/**
 * `value` is what leaves this page, `label` is a translation key, and `build` picks both the
 * housing and its plan. `as const` keeps the literal types, which lets `build` index PLANS.
 */
const FORMS = [
  { value: 'CABINET', label: 'BatteryCabinet.CabinetType', build: 'cabinet' },
  { value: 'RACK', label: 'BatteryCabinet.RackType', build: 'rack' },
] as const;

/** The editions whose cabinets come in a finish of their own. */
const FINISHES: Record<string, Paint | undefined> = {
  YRV: { shell: '#DCE6F5', edge: '#3582FA', inside: '#1F3557', bay: '#1A2C48', pack: '#F3F7FD', vent: '#8FB4EE', lamp: '#3582FA' },
};

export default function CabinetAppearance({ navigation, route }: ScreenProps<'/common/cabinetAppearance'>) {
  const { t } = useI18nFormat();
  const { cabinetType, from, stationId = '', deviceList = [] } = route.params ?? {};
  const isOwner = useIsOwner();
  // A missing or unknown value falls back to the first form, CABINET. The state holds an entry of
  // FORMS itself and not a copy, because the cards find the selected one by comparing with `===`.
  const [form, setForm] = useState(FORMS.find(({ value }) => value === cabinetType?.value) ?? FORMS[0]);
  const look = useLook();
  // An edition's own finish wins over the paint of the look; editions without an entry in FINISHES
  // get undefined and so the usual paint.
  const paint = FINISHES[AppTheme.headerKey] ?? PAINTS[look];
  const [isBusy, run] = useBusy();
  const isAdding = from === 'addList';
  const confirm = () => {
    const { value, label } = form;
    if (!isAdding) return returnValue<'/common/cabinetAppearance'>(from as RouteName, { cabinetType: { text: t(label), value } });
    // The order matters: if adding fails, the await throws and `finishAdding` is not reached, so
    // the page does not end the flow with devices left out.
    run(async () => {
      // Only entries of type BATTERY get the chosen form, the others null. `type` is read for this
      // and then cleared in the copy, so the route's own entries stay unchanged. With RACK chosen,
      // a battery becomes appearance 'RACK' and type null.
      const entries = deviceList.map((entry) => ({ ...entry, appearance: entry.type === 'BATTERY' ? value : null, type: null }));
      await addDevices(entries, isOwner);
      finishAdding(navigation, stationId);
    });
  };
  return (
    <Page footer={<Button title={t('base.affirm')} action={isAdding ? 'device_add' : undefined} loading={isBusy} onPress={confirm} />}>
      {FORMS.map((one) => (
        <ChoiceCard
          key={one.value}
          title={t(one.label)}
          isTinted
          isSelected={one === form}
          onSelect={() => setForm(one)}
          body={
            <View style={styles.picture}>
              <Housing build={one.build} plan={PLANS.classic[one.build]} paint={paint} height={180} isComplete />
            </View>
          }
        />
      ))}
    </Page>
  );
}

const styles = StyleSheet.create({ picture: { alignItems: 'center' } });
