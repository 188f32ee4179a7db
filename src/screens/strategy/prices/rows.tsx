import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { pick } from '../../../device/settings/builders';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { Text } from '../../../ui/look/Text';
import { SelectCommand } from '../../params/shared/ChoiceCommands';
import { SettingNumberItem } from '../../params/shared/InputCommand';
import { SettingRows } from '../../params/shared/SettingRow';

// The rows of the parameter pages, for values that live in the cloud and are no settings of a device.

const holding = (value: string | number) => ({ sn: '', values: { value } });

type NumberProps = { title: string; value: string; unit: string; message?: string; onChange: (text: string) => void };

export const NumberRow = ({ title, value, unit, message, onChange }: NumberProps) => (
  <SettingNumberItem
    required
    setting={{ key: 'value', title, type: 'float', settingValueUnit: unit }}
    context={holding(value)}
    message={message}
    onChange={(_, { valueName = '' }) => onChange(valueName)}
  />
);

type ChoiceProps<T> = {
  title: string;
  value: T | null | undefined;
  options: { value: T; text: string }[];
  disabled?: boolean;
  onChange: (value: T) => void;
};

export const ChoiceRow = <T extends string | number>({ title, value, options, disabled, onChange }: ChoiceProps<T>) => (
  <SelectCommand
    setting={pick(
      'value',
      null,
      title,
      options.map(({ text }, index) => ({ text, value: index })),
    )}
    context={holding(options.findIndex((option) => option.value === value))}
    disabled={disabled}
    onChange={(_, change) => onChange(options[Number(change.value)].value)}
  />
);

/** `title` is a text's key. */
export function RowCard({ title, children }: { title?: string; children: ReactNode }) {
  const { t } = useI18nFormat();
  return (
    <Card hasRows title={title && t(title)}>
      <SettingRows>{children}</SettingRows>
    </Card>
  );
}

/** Between cards. */
export const Footnote = ({ children }: { children: string }) => (
  <Text kind="hint" style={styles.between}>
    <Text kind="hint" color="danger">
      {'* '}
    </Text>
    {children}
  </Text>
);

export const Heading = ({ children }: { children: string }) => (
  <Text kind="label" accessibilityRole="header" style={styles.between}>
    {children}
  </Text>
);

const styles = StyleSheet.create({ between: { marginHorizontal: 16, marginTop: 16 } });
