import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { localSetting } from '../../../device/settings/local/localSetting';
import { type Option, OptionRows } from './OptionRows';

interface Props {
  settingCode: string;
  chosen: unknown;
  onPick: (option: Option) => void;
  onRefresh?: () => void;
}

/** What a setting can be on the connected device, such as its grid code. The options are names and stay as they are. */
export function OptionList({ settingCode, ...list }: Props) {
  const options = localSetting(settingCode, connectedDevice(), 'basicControll')?.options ?? [];
  return <OptionRows options={options} {...list} />;
}
