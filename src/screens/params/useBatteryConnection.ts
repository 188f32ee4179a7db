/*
 * Keeps the choice among the battery connection methods, starting from the value in the route's
 * params, and on `confirm` hands it with its translated name to the page below.
 */
import { useState } from 'react';
import type { ScreenProps } from '../../base/routes';
import { returnBelow } from '../../core/hooks/returnValue';
import { batteryConnectionMethods } from '../../device/settings/optionSets';
import { useI18nFormat } from '../../i18n';

declare module '../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/batteryConnectionMethod': { defaultValue?: { value?: unknown } } | undefined;
  }
}

export type BatteryConnectionProps = ScreenProps<'/screens/paramsController/batteryConnectionMethod'>;

/** The way in which the batteries of an inverter are connected. The page below gets it and writes it. */
export function useBatteryConnection({ route }: BatteryConnectionProps) {
  const { t } = useI18nFormat();
  // Without a default the value is NaN, which equals no option, so nothing is found and `confirm`
  // returns `undefined` with an empty name.
  const [value, setValue] = useState(Number(route.params?.defaultValue?.value ?? Number.NaN));
  const option = batteryConnectionMethods.find((one) => one.value === value);
  return {
    options: batteryConnectionMethods,
    value,
    setValue,
    confirm: () => {
      const valueName = option ? t(option.text) : '';
      returnBelow({ batteryConnectionMethod: { value: Number.isNaN(value) ? undefined : value, valueName } });
    },
  };
}
