/*
 * Shows the network that the logger holds and lets the user replace it. The opening read comes
 * first, and its answer starts the scan whose results the list page shows later. A network
 * returned from the list and a typed password take precedence over what was read, and submitting
 * passes both to `useNetworkWrite`, which leads on.
 */
import { useState } from 'react';
import { reportError } from '../../../base/reportError';
import type { RouteResults, ScreenProps } from '../../../base/routes';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import type { NetworkName } from '../../../device/link/networkName';
import { useI18nFormat } from '../../../i18n';
import { cannotBeEmpty } from '../../../ui/forms/rules/fieldRules';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { Row } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { FormFooter, TextField } from '../parts';
import { useLoggerRegisters } from '../registers';
import { writeLogger } from '../shared/loggerLink';
import { useLoggerRead } from '../shared/useLoggerRead';
import { Waiting } from '../shared/Waiting';
import { useNetworkWrite } from '../useNetworkWrite';
import { passwordFault } from './networks';
import { readNetwork } from './readNetworks';
import { seedRecentWifi } from './recentWifi';

/** Name and password of the network that the logger is to join. The name is picked from the list. */
export default function WifiSetting({ navigation, route }: ScreenProps<'/station/device/captureRodsWiFiSetting'>) {
  const params = route.params ?? {};
  const { device } = params;
  const { t, i18n } = useI18nFormat();
  const registers = useLoggerRegisters(params);
  // The scan runs while the user looks at the form.
  const held = useLoggerRead(
    () => readNetwork(device, registers),
    () => writeLogger(device, { [registers.startScan]: 1 }),
  );
  const { isWriting, writeWifi } = useNetworkWrite(params);
  // Undefined means untouched, here and in `typed`: until the user acts, the values read from the
  // logger show through.
  const [picked, setPicked] = useState<NetworkName>();
  const [typed, setTyped] = useState<string>();
  const [isSubmitted, setSubmitted] = useState(false);
  // A network returned without a password replaces the name only; the password in the field stays.
  useReturnedValue<RouteResults['/common/wifiList']>(({ password: known, ...network }) => {
    setPicked(network);
    if (known) setTyped(known);
  });

  // The network is taken whole from one source, so a picked name is not mixed with other fields of
  // the held one.
  const network: NetworkName = picked ?? held.values ?? { name: '' };
  const { name } = network;
  // With `??` a cleared field stays empty. If the logger holds "abcd1234" and the user deletes it,
  // `typed` is '' and the fault is the empty password; `||` would bring the old one back.
  const password = typed ?? held.values?.password ?? '';
  const fault = passwordFault(password);

  const openList = async () => {
    // After a failed read the answer callback has not run, so no scan was started; it is requested
    // here, without waiting for the result.
    if (held.hasFailed) writeLogger(device, { [registers.startScan]: 1 });
    // A failure to store the recent network is only reported, and the list opens all the same.
    if (device) await seedRecentWifi(device, { ...network, password }).catch(reportError);
    // The user may have left during the wait above; without this check the list would open over
    // another page.
    if (navigation.isFocused()) navigation.navigate('/common/wifiList', { ...params, CaptureRodsWifiName: name });
  };
  const submit = () => {
    // Set even when nothing is written, because the hint about a missing name shows only after a
    // submit.
    setSubmitted(true);
    if (name && !fault) writeWifi({ ...network, password });
  };

  return (
    <>
      <Page hasFields footer={<FormFooter params={params} isWriting={isWriting} onSubmit={submit} />}>
        <Card>
          <Row hasLine title={t('WiFi')} value={name} onPress={openList} />
          {isSubmitted && !name && (
            <Text kind="hint" color="danger">
              {cannotBeEmpty(t('WiFi'), i18n.language, t('base.cannotEmpty'))}
            </Text>
          )}
          <TextField
            type="password"
            title="login.password"
            placeholder="login.passwordPlaceholder"
            value={password}
            onChange={setTyped}
            message={fault && t(fault)}
            isSubmitted={isSubmitted}
          />
        </Card>
      </Page>
      <Waiting visible={held.isReading} />
    </>
  );
}
