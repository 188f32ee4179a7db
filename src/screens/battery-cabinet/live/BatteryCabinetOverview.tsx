/*
 * Shows the overview page of one battery cabinet. The useCabinet hook supplies the data: its
 * overview fills the page and the two info cards, and the whole cabinet object goes to SocCard and
 * PowerCard. A serial number that isY4NPBattery accepts gets no PowerCard.
 */
import { useLayoutEffect } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { isY4NPBattery } from '../../../device/identity/deviceTypes';
import { useI18nFormat } from '../../../i18n';
import { InfoCardView } from '../../monitor/shared/InfoCards';
import { type DeviceParams, usePageDevice } from '../../monitor/shared/usePageDevice';
import { ValuesPage } from '../../monitor/shared/ValuesPage';
import { LastUpdate } from '../LastUpdate';
import { fieldOf, rowsOf } from '../sections';
import { PowerCard } from './PowerCard';
import { SocCard } from './SocCard';
import { useCabinet } from './useCabinet';

/**
 * The anchors make the pattern match the whole field name, so 'parentSN' does not match here; BASE
 * lists each such name in full.
 */
const REAL_TIME = { without: ['SOC', 'Battery_P'], copies: /^sn$/ };
const BASE = { without: ['appearance'], copies: /^(sn|parentSN|bessSN|mainControlSN|communicationDeviceSN|MasterControlSN|inverterSn)$/ };

export default function BatteryCabinetOverview({ navigation }: ScreenProps<'/batteryCabinet/overview'>) {
  const { t } = useI18nFormat();
  const device: DeviceParams & { sn: string; appearance?: string; batteryPackCount?: number } = usePageDevice();
  const { sn, name, batteryPackCount } = device;
  useLayoutEffect(() => navigation.setOptions({ headerTitle: name }), [navigation, name]);
  const cabinet = useCabinet(sn);
  // The empty object lets this line run before there is an overview. All three parts are then
  // undefined and the page counts as empty; one part is enough to change that.
  const { device_statusInfo: state, device_realInfo: real, device_baseInfo: base } = cabinet.overview.value ?? {};
  // The route's own value wins, then the one in the base info, then 'CABINET', so the pack page
  // receives a text in each case.
  const appearance = device.appearance ?? String(fieldOf(base, 'appearance') ?? 'CABINET');
  return (
    <ValuesPage source={cabinet.overview} isEmpty={!state && !real && !base}>
      <LastUpdate time={fieldOf(state, 'lastUpdateTime')} />
      <SocCard
        cabinet={cabinet}
        onPacks={() => navigation.navigate('/batteryCabinet/batterPack/detail', { sn, appearance, batteryPackCount })}
      />
      {!isY4NPBattery(sn) && <PowerCard cabinet={cabinet} />}
      <InfoCardView card={{ key: 'real', title: t('device.realInfo'), rows: rowsOf(real, REAL_TIME) }} />
      <InfoCardView card={{ key: 'base', title: t('warn.basicInfo'), rows: rowsOf(base, BASE) }} />
    </ValuesPage>
  );
}
