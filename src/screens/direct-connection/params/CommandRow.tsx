import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { currentValue } from '../../../device/settings/rules/evaluate';
import { shownText } from '../../../device/settings/setting';
import { SettingItem } from '../../params/shared/SettingItem';
import type { RowProps } from '../../params/shared/SettingRow';

type Props = RowProps & {
  message?: string;
  navigation: Pick<NavigationProp<ParamListBase>, 'navigate'>;
};

/** The row of a setting on site. */
export function CommandRow({ navigation, ...row }: Props) {
  const { setting, context } = row;
  const open = () => {
    const defaultValue = { value: currentValue(context, setting.key), valueName: shownText(setting, context) };
    if (setting.route) navigation.navigate<string>(setting.route, { settingCode: setting.key, defaultValue, isFromDirect: true });
  };
  return <SettingItem {...row} onOpen={open} />;
}
