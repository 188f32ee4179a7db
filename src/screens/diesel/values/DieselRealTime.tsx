import { useLayoutEffect, useState } from 'react';
import { isWexMor } from '../../../base/brandFeatures';
import { cloudTime } from '../../../base/cloudTime';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { readRelayed } from '../../../device/link/relay/relay';
import { useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { useIsShared } from '../../device/shared/useIsShared';
import { plainSn, usePageDevice } from '../../monitor/shared/usePageDevice';
import { ValuesPage } from '../../monitor/shared/ValuesPage';
import { type BasicRow, GeneratorValues } from './GeneratorValues';

const states: Record<string, [text: string, color: BasicRow['color']] | undefined> = {
  OFFLINE: ['state.offline', 'hint'],
  NORMAL: ['state.normal', 'success'],
  STANDBY: ['diesel.notStarted', 'warning'],
  FAULT: ['dg.deviceState.abnormal', 'danger'],
};

export default function DieselRealTime({ navigation }: ScreenProps<'/deviceDg/real-time-dg'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { sn, name, deviceRealSn, status, stationId, isShare: listed } = usePageDevice();
  const isShare = useIsShared(stationId, listed);
  const source = useAnswer(sn, { onFocus: true, load: () => DeviceApi.getDgDetailInfo({ sn }) });
  useLayoutEffect(() => navigation.setOptions({ headerTitle: name }), [navigation, name]);

  const [isUnread, setUnread] = useState(false);
  const [, run] = useBusy();
  const openSettings = () =>
    run(async () => {
      const master = isWexMor && !isNew ? plainSn(deviceRealSn) : sn;
      const { values, failure } = await readRelayed(master, ['SN']);
      if (!navigation.isFocused()) return;
      if (Object.keys(values).length) navigation.navigate('/screens/paramsController/diesel', { sn: master, status, isShare });
      else if (!failure || failure === 'silent') setUnread(true);
    });
  useHeaderButton(
    !!sn && {
      icon: 'icon_app_button_configure',
      newIcon: 'icon_app_button_configure',
      label: t('owner.paramsSetting'),
      action: 'device_setting',
      noDisable: true,
      onPress: openSettings,
    },
  );

  const reply = source.value;
  const [basic, operation] = [0, 1].map((group) => listOf(reply?.dgGroupLabelList?.[group]?.list));
  const basics = basic.flatMap(({ label1Code, label1Name, value, unit }): BasicRow[] => {
    const label = label1Name ?? '';
    if (label1Code !== 'dg.deviceState') return [{ label, value, unit }];
    const [text, color] = states[String(value)] ?? [];
    return isNew ? [{ label, value: text && t(text), color }] : [];
  });
  const line = (code: string, valueCodes: string[]) => ({
    label: operation.find(({ label1Code }) => label1Code === code)?.label1Name ?? '',
    values: valueCodes.map((wanted) => operation.find(({ label2Code }) => label2Code === wanted)?.value),
  });
  const perPhase = (code: string, prefix: string) =>
    line(
      code,
      ['L1', 'L2', 'L3'].map((phase) => prefix + phase),
    );

  return (
    <>
      {/* The values name their time: the last ones stay when a return finds no network. */}
      <ValuesPage source={{ ...source, hasFailed: source.hasFailed && !reply }} isEmpty={!reply}>
        <GeneratorValues
          sn={sn}
          updated={cloudTime(reply?.updateTime, reply?.stationUTC)}
          basics={basics}
          phases={[perPhase('dg.voltage', 'DGV'), perPhase('dg.current', 'DGI'), perPhase('dg.power', 'DGCurrentPower')]}
          lines={line('dg.LL', ['DGVL1L2', 'DGVL2L3', 'DGVL3L1'])}
        />
      </ValuesPage>
      <Confirm visible={isUnread} kind="notice" closesOutside title={t('remind')} onCancel={() => setUnread(false)}>
        {t('paramsController.emptyInfo')}
      </Confirm>
    </>
  );
}
