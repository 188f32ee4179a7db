import { useCallback, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { navigate } from '../../../base/navigationRef';
import type { RouteResults } from '../../../base/routes';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import type { Loadable } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { refusalOf } from '../../../device/settings/portRelations';
import type { Change, SettingContext } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { SelectCommand } from '../../params/shared/ChoiceCommands';
import { lacksRow, pageView, remade } from '../../params/shared/editCycle';
import { SettingItem } from '../../params/shared/SettingItem';
import { SettingRows } from '../../params/shared/SettingRow';
import { listFor, withUnconfirmed } from '../../params/shared/unconfirmed';
import { useEdits } from '../../params/shared/useEdits';
import type { Sending } from '../../params/shared/useSendSteps';
import {
  ACCESS,
  accessChange,
  accessChoices,
  generatorPage,
  generatorSendList,
  hasWrongSocOrder,
  isPortTaken,
  PORT,
  socRows,
} from './generator';
import { SocPair } from './SocPair';

type Props = {
  sn: string;
  /** The inverter, once it has been read. */
  device: Loadable<SettingContext>;
  isOnSite?: boolean;
  isReadOnly?: boolean;
  /** Rows can be edited, but nothing is sent. */
  isLocked?: boolean;
  hasNoButton?: boolean;
  /** Another generator has the same settings. */
  hasTwin?: boolean;
  /** Reads the inverter for a write; nothing when that has failed, which is told, or the user has left. */
  readNow: () => Promise<SettingContext | undefined>;
  onSend: (sending: Sending) => void;
};

/** For what is left to confirm. */
export const generatorKey = (sn: string) => `${sn} generator`;

/** The generator's settings, through the cloud and on site. Edits stay until the inverter holds them. */
export function GeneratorForm({
  sn,
  device,
  isOnSite = false,
  isReadOnly = false,
  isLocked,
  hasNoButton,
  hasTwin,
  readNow,
  onSend,
}: Props) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const isClassic = useLook() === 'classic';
  const [isConfirming, run] = useBusy();
  const pageOf = useCallback(
    (device: SettingContext) => withUnconfirmed(generatorKey(sn), generatorPage(device, isOnSite)),
    [sn, isOnSite],
  );
  const page = useMemo(() => device.value && pageOf(device.value), [device.value, pageOf]);
  const { view, change: edit, resets } = useEdits(sn, page);
  const [isWarning, setWarning] = useState(false);
  const [refusal, setRefusal] = useState<string>();

  const { change, warn } = useHandlers({
    change: (code: string, made: Change) => edit(code, made),
    warn: () => setWarning(true),
  });
  useReturnedValue<RouteResults['/screens/paramsController/accessMethod']>(({ changeAccessMethod }) =>
    change(ACCESS, accessChange(changeAccessMethod)),
  );
  const chooseAccess = () => {
    setWarning(false);
    if (view) navigate('/screens/paramsController/accessMethod', accessChoices(view.context));
  };

  const socSettings = view?.cards.flatMap(({ settings }) => settings).filter(({ key }) => socRows.includes(key)) ?? [];
  const isSocWrong = !!view && socSettings.length > 0 && hasWrongSocOrder(view.context);
  const confirm = () => {
    const changes = view?.context.changes ?? {};
    if (!page || !view?.canSend || isSocWrong) return;
    run(async () => {
      // Every write says how the generator is connected, and others may have changed that.
      const device = await readNow();
      if (!device) return;
      const latest = pageOf(device);
      const now = pageView(latest, remade(latest, page, changes));
      if (isPortTaken(latest, now.context)) return toast(t('device.port.occupy'), 'error');
      if (lacksRow(now, view) || !now.canSend || hasWrongSocOrder(now.context)) return toast(t('paramsSetting.changedMeanwhile'), 'error');
      const { context, list } = listFor(latest, now.context.changes ?? {}, (context) => generatorSendList(latest, context, isOnSite));
      const reason = refusalOf(context);
      if (reason) setRefusal(reason);
      else onSend({ sn, settingList: list, changes: context.changes, before: context.values });
    });
  };

  const twinHint = hasTwin && (
    <Text kind="hint" style={styles.hint}>
      {t('device.oneSetOfSettings')}
    </Text>
  );
  const footer = !hasNoButton && (
    <Button
      title={t('base.affirm')}
      disabled={isReadOnly || isLocked || !view?.canSend || isSocWrong}
      loading={isConfirming}
      onPress={confirm}
    />
  );
  return (
    <>
      <Page
        source={{ ...device, refresh: async () => (isConfirming ? undefined : device.refresh()) }}
        header={twinHint}
        footer={footer}
        hasFields
      >
        {() =>
          view?.cards.map(({ settings }) => (
            <Card key={`${resets} ${settings.at(-1)?.key}`} hasRows>
              <SettingRows>
                {settings.map((setting) => {
                  const row = { setting, context: view.context, disabled: isReadOnly || isConfirming, onChange: change };
                  if (setting.key === PORT) return <SelectCommand key={PORT} {...row} disabledItemToast={t('device.port.occupy')} />;
                  if (setting === socSettings[0])
                    return <SocPair key="soc" {...row} settings={socSettings} messages={view.messages} isOrderWrong={isSocWrong} />;
                  if (socSettings.includes(setting)) return null;
                  return <SettingItem key={setting.key} {...row} message={view.messages[setting.key]} onOpen={warn} />;
                })}
              </SettingRows>
            </Card>
          ))
        }
      </Page>
      <Confirm
        visible={isWarning}
        kind="notice"
        title={isClassic ? t('base.warn') : undefined}
        onConfirm={chooseAccess}
        onCancel={() => setWarning(false)}
      >
        {t('diesel.changeAccessMethodTip')}
      </Confirm>
      <Confirm
        visible={!!refusal}
        closesOutside
        kind="notice"
        title={isClassic ? t('base.tip') : undefined}
        confirmText={t('confirm')}
        onCancel={() => setRefusal(undefined)}
      >
        {refusal && t(refusal)}
      </Confirm>
    </>
  );
}

const styles = StyleSheet.create({ hint: { margin: 16, marginBottom: 0, textAlign: 'center' } });
