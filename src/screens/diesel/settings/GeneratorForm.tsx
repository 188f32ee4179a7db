import { useMemo, useState } from 'react';
import { navigate } from '../../../base/navigationRef';
import type { RouteResults } from '../../../base/routes';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import type { Loadable } from '../../../core/hooks/useAnswer';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { refusalOf } from '../../../device/settings/portRelations';
import type { Change, SettingContext, SettingListItem } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { SelectCommand } from '../../params/shared/ChoiceCommands';
import { SettingItem } from '../../params/shared/SettingItem';
import { SettingRows } from '../../params/shared/SettingRow';
import { useEdits } from '../../params/shared/useEdits';
import {
  ACCESS,
  accessChange,
  accessChoices,
  followersOf,
  generatorPage,
  generatorSendList,
  hasWrongSocOrder,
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
  onSend: (settingList: SettingListItem[]) => void;
};

/** The generator's settings, through the cloud and on site. Edits stay until the inverter holds them. */
export function GeneratorForm({ sn, device, isOnSite = false, isReadOnly = false, isLocked = false, hasNoButton = false, onSend }: Props) {
  const { t } = useI18nFormat();
  const isClassic = useLook() === 'classic';
  const page = useMemo(() => device.value && generatorPage(device.value, isOnSite), [device.value, isOnSite]);
  const { view, change: edit, resets } = useEdits(sn, page);
  const [isWarning, setWarning] = useState(false);
  const [refusal, setRefusal] = useState<string>();

  const { change, warn } = useHandlers({
    change(code: string, made: Change) {
      if (!view) return;
      for (const [key, one] of Object.entries({ [code]: made, ...followersOf(code, made, view.context, isOnSite) })) edit(key, one);
    },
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
    if (!page || !view?.canSend || isSocWrong) return;
    const reason = refusalOf(view.context);
    if (reason) setRefusal(reason);
    else onSend(generatorSendList(page, view.context, isOnSite));
  };

  const footer = !hasNoButton && (
    <Button title={t('base.affirm')} disabled={isReadOnly || isLocked || !view?.canSend || isSocWrong} onPress={confirm} />
  );
  return (
    <>
      <Page source={device} footer={footer} hasFields>
        {() =>
          view?.cards.map(({ settings }) => (
            <Card key={`${resets} ${settings.at(-1)?.key}`} hasRows>
              <SettingRows>
                {settings.map((setting) => {
                  const row = { setting, context: view.context, disabled: isReadOnly, onChange: change };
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
