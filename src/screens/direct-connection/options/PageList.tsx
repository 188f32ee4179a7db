/*
 * Lets the user pick a value for the setting named in the route and returns it to the page below
 * under that setting's code. The network setting gets its own chooser, because its result also
 * carries raw bytes and a password; other codes go to the plain OptionList. Nothing is written to
 * the device here.
 */
import { useLayoutEffect } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { returnBelow } from '../../../core/hooks/returnValue';
import type { NetworkName } from '../../../device/link/networkName';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { localSetting } from '../../../device/settings/local/localSetting';
import { useI18nFormat } from '../../../i18n';
import { OptionList } from './OptionList';
import { WifiChooser } from './WifiChooser';

type Params = {
  settingCode?: string;
  defaultValue?: { value?: unknown };
  /** The module's present network. */
  network?: NetworkName;
};

declare module '../../../base/routes' {
  interface RouteParams {
    'directConnection/paramSetting/pageList': Params | undefined;
  }
  interface RouteResults {
    /** The choice, under the code of its setting. */
    'directConnection/paramSetting/pageList': Record<
      string,
      { value?: unknown; valueName?: string; bytes?: string; wifiPassword?: string; opType?: string } | undefined
    >;
  }
}

/** Picks the value of a setting from a long list and hands it to the page below, which writes it. */
export default function PageList({ navigation, route }: ScreenProps<'directConnection/paramSetting/pageList'>) {
  const { settingCode = '', defaultValue, network = { name: '' } } = route.params ?? {};
  const { t } = useI18nFormat();
  const title = localSetting(settingCode, connectedDevice(), 'basicControll')?.title ?? '';
  // A layout effect runs before the screen is painted, so the header does not first show another
  // title.
  useLayoutEffect(() => navigation.setOptions({ title: t(title) }), [navigation, t, title]);

  // A network from the list returns wifiName alone, without a password, which leaves the page
  // below to ask for one. A network typed by hand is complete and adds a second entry, opType,
  // that carries the same password, so the page below can tell the two cases apart.
  if (settingCode === 'wifiName') {
    return (
      <WifiChooser
        chosen={defaultValue?.value}
        current={network}
        onPick={({ name, bytes, password, isComplete }) =>
          returnBelow({
            wifiName: { value: name, valueName: name, bytes, wifiPassword: password },
            ...(isComplete && { opType: { wifiPassword: password, opType: 'backSet' } }),
          })
        }
      />
    );
  }
  // The text of the option travels along as valueName, so the page below can show the choice
  // without looking it up. Picking { value: 2, text: 'A' } for the code x returns { x: { value: 2,
  // valueName: 'A' } }.
  return (
    <OptionList
      settingCode={settingCode}
      chosen={defaultValue?.value}
      onPick={({ value, text }) => returnBelow({ [settingCode]: { value, valueName: text } })}
    />
  );
}
