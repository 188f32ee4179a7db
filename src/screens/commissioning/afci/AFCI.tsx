import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { useMayControl } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { TouchRow } from '../../../ui/classic/TouchRow';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { Page } from '../../../ui/look/Page';
import { ControlRow, SwitchRow } from '../../../ui/look/Row';
import { SendModal } from '../../../ui/send/SendModal';
import { AfciClearButton } from '../../alarms-messages/shared/AfciClearButton';
import { useCloudDevice } from '../../params/shared/useCloudDevice';

/** The switch shows the wish from the tap until the device has been read again. */
type Wish = { isOn: boolean; stage: 'asking' | 'sending' | 'reading' };

export default function AFCI({ navigation, route }: ScreenProps<'/screens/paramsController/AFCI'>) {
  const { t } = useI18nFormat();
  const params: { sn?: string; status?: string; isShare?: boolean } = route.params ?? {};
  const device = useCloudDevice(params);
  const { sn } = device;
  const isOffline = params.status === 'OFFLINE';
  const mayControl = useMayControl() && !params.isShare;
  const [wish, setWish] = useState<Wish>();

  const isOn = wish?.isOn ?? Number(device.value?.values.AFCIFunc ?? 0) !== 0;
  const valueName = t(isOn ? 'paramsSetting.switchOn' : 'paramsSetting.switchOff');
  const setting = { title: 'afci.func', settingCode: 'AFCIFunc', settingAddress: '21300', valueName, value: Number(isOn) };
  const readBack = async () => {
    setWish({ isOn, stage: 'reading' });
    await device.readBack();
    setWish(undefined);
  };
  const openTest = () => navigation.navigate('/screens/paramsController/AFCITest', { sn, disable: isOffline });

  return (
    <>
      <Page source={device}>
        {() => (
          <>
            <Card hasRows>
              <SwitchRow
                title={t('afci.func')}
                value={isOn}
                hasLine={isOn}
                disabled={!mayControl || isOffline || !!wish}
                onChange={(next) => setWish({ isOn: next, stage: 'asking' })}
              />
              {isOn && (
                <ControlRow title={t('afci.clear')}>
                  <AfciClearButton isParams item={{ deviceSN: sn }} disabled={isOffline || !mayControl} />
                </ControlRow>
              )}
            </Card>
            {isOn && (
              <Card hasRows>
                <TouchRow title={t('afci.test')} disable={!mayControl} onPress={openTest} />
              </Card>
            )}
          </>
        )}
      </Page>
      <Confirm
        visible={wish?.stage === 'asking'}
        title={t('remind')}
        onConfirm={() => setWish({ isOn, stage: 'sending' })}
        onCancel={() => setWish(undefined)}
      >
        {t(isOn ? 'afci.openTip' : 'afci.closeTip')}
      </Confirm>
      {wish?.stage === 'sending' && <SendModal visible settingList={[setting]} requestSN={sn} close={readBack} />}
    </>
  );
}
