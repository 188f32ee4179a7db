import type { ScreenProps } from '../../../base/routes';
import { idOf } from '../../../device/link/networkName';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { useI18nFormat } from '../../../i18n';
import { LoadingMaskModal } from '../../../ui/classic/LoadingMaskModal';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { PageFrame } from '../../../ui/look/PageFrame';
import { DirectSendModal } from '../../../ui/send/DirectSendModal';
import { SelectCommand } from '../../params/shared/ChoiceCommands';
import { TextInputCommand } from '../../params/shared/InputCommand';
import { SettingRow, SettingRows } from '../../params/shared/SettingRow';
import { Unanswered } from '../Unanswered';
import { useWifiSetting } from './useWifiSetting';
import { heldNetwork, wifiRows } from './wifiForm';

const START = [{ settingCode: 'startNetwork', value: 1, valueName: '' }];

/** The router that the communication module of the connected device joins. */
export default function DirectWifiSetting({ navigation }: ScreenProps<'directConnection/wifiSetting'>) {
  const { t } = useI18nFormat();
  const { held, form, isLoading, silence, refresh, typePassword, isSending, confirm, closeSheet } = useWifiSetting();
  const context = connectedDevice({ wifiState: held?.wifiState, wifiPassword: form.password });
  const chooseNetwork = () =>
    navigation.navigate('directConnection/paramSetting/pageList', {
      settingCode: 'wifiName',
      defaultValue: { value: idOf(form.network) },
      // Without the password: picking this network again brings it back here.
      network: heldNetwork(held),
    });
  return (
    <PageFrame footer={held && <Button title={t('base.affirm')} disabled={!form.canSend} onPress={confirm} />}>
      <RefreshView useKeyboardScroll onRefresh={refresh}>
        {!held && silence && <Unanswered silence={silence} onRetry={refresh} />}
        {held && (
          <>
            <Card hasRows>
              <SettingRows>
                <SettingRow
                  setting={wifiRows.wifiName}
                  context={context}
                  text={heldNetwork(held)?.name || form.name || '--'}
                  message={form.messages.name}
                  onPress={chooseNetwork}
                />
                <TextInputCommand
                  setting={wifiRows.wifiPassword}
                  context={context}
                  message={form.messages.password}
                  onChange={(_, { value }) => typePassword(String(value))}
                />
              </SettingRows>
            </Card>
            <Card hasRows>
              <SettingRows>
                <SelectCommand disabled setting={wifiRows.wifiState} context={context} onChange={() => {}} />
              </SettingRows>
            </Card>
          </>
        )}
      </RefreshView>
      <LoadingMaskModal visible={isLoading} />
      <DirectSendModal visible={isSending} settingList={form.settingList} aloneList={START} close={closeSheet} />
    </PageFrame>
  );
}
