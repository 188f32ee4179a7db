import { Keyboard } from 'react-native';
import { SettingRow } from '../../params/shared/SettingRow';

type Props = { title: string; text: string; required?: boolean; disabled?: boolean; onPress: () => void };

/** What a settings row needs to show a title that is no setting of the catalogue. */
export const plainRow = (title: string) => ({ setting: { key: title, title }, context: { sn: '', values: {} } });

/** A value that is picked in a sheet or on another page. */
export const ValueRow = ({ title, onPress, ...row }: Props) => (
  <SettingRow
    {...row}
    {...plainRow(title)}
    onPress={() => {
      Keyboard.dismiss();
      onPress();
    }}
  />
);
