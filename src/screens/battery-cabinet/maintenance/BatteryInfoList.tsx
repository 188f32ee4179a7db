import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useI18nFormat } from '../../../i18n';
import { LoadingMaskModal } from '../../../ui/classic/LoadingMaskModal';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { WaitingMask } from '../../../ui/newui/WaitingMask';
import { type BatteryEntry, batteryList, batteryRow } from '../../monitor/shared/batteryLists';
import { BatteryCapacityNote, CalibrationNote } from '../../monitor/shared/batteryNotes';
import { InfoCardView } from '../../monitor/shared/InfoCards';
import type { Aid, BatteryNumber } from '../../monitor/shared/infoRows';
import { readReply } from '../../monitor/shared/realTimeReply';
import { useBatCapModal } from '../../monitor/shared/useBatCapModal';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/real-time/batteryInfoList': {
      sn: string;
      batteryList_125k?: BatteryEntry[];
      batteryList_125k2?: BatteryEntry[];
      groupName?: string | null;
    };
  }
}

/** All values of an inverter's batteries, as its page has read them. They are read again after a capacity was corrected. */
export default function BatteryInfoList({ navigation, route }: ScreenProps<'/station/device/real-time/batteryInfoList'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { sn = '', batteryList_125k = [], batteryList_125k2 = [] } = route.params ?? {};
  const [reread, setReread] = useState<Record<BatteryNumber, BatteryEntry[]>>();
  const lists = reread ?? { First: batteryList_125k, Second: batteryList_125k2 };
  const hasDoubleBattery = lists.Second.length > 0;
  const [isLoading, run] = useBusy();
  const onRefresh = () =>
    run(async () => {
      const groups = await DeviceApi.getInverterDetailInfo({ sn });
      if (!groups?.length) return;
      const reply = readReply(groups);
      setReread({ First: batteryList(reply, 'First'), Second: batteryList(reply, 'Second') });
    });
  const capacity = useBatCapModal({ sn, navigation, onRefresh, hasDoubleBattery });
  const [isCalibrationTold, setCalibrationTold] = useState(false);
  const onAid = (aid: Aid) => (aid.kind === 'capacity' ? capacity.handleOpenModal(aid.sn, aid.number) : setCalibrationTold(true));

  const card = (number: BatteryNumber, suffix: string) => {
    const batSn = String(lists[number].find(({ key }) => key === 'masterControl')?.value ?? '');
    const battery = { sn: batSn, number, isCorrectable: capacity.showBatCapIcon(batSn) };
    const rows = lists[number]
      .filter(({ hidden }) => !hidden)
      .map((entry) => batteryRow(isNew ? entry : { ...entry, tag: undefined }, battery));
    return <InfoCardView card={{ key: number, title: t('config.station.device.type.BATTERY') + suffix, rows }} onAid={onAid} />;
  };
  const Mask = isNew ? WaitingMask : LoadingMaskModal;
  return (
    <>
      <Page>
        {card('First', hasDoubleBattery ? ' #1' : '')}
        {hasDoubleBattery && card('Second', ' #2')}
        <BatteryCapacityNote {...capacity} />
        <CalibrationNote visible={isCalibrationTold} onClose={() => setCalibrationTold(false)} />
      </Page>
      {isLoading && <Mask maskStyle={StyleSheet.absoluteFill} />}
    </>
  );
}
