import type { Navigation } from '../../../base/routes';
import { DirectCustomCommand, DirectSelectCommand, DirectSwitchCommand } from './ChoiceCommands';
import { InputCommand, TextInputCommand } from './InputCommand';
import type { RowProps } from './SettingRow';

type Props = RowProps & {
  message?: string;
  navigation: Pick<Navigation, 'navigate'>;
};

/** The row for the kind of a setting. */
export function CommandRow({ message, navigation, ...row }: Props) {
  switch (row.setting.type) {
    case 'float':
      return <InputCommand {...row} message={message} />;
    case 'string':
      return <TextInputCommand {...row} message={message} />;
    case 'switch':
      return <DirectSwitchCommand {...row} />;
    case 'picker':
      return <DirectSelectCommand {...row} />;
    case 'page':
      return <DirectCustomCommand {...row} navigation={navigation} />;
    default:
      return null;
  }
}
