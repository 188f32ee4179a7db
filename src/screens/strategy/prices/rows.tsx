import type { ReactNode } from 'react';
import { Keyboard, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { pick } from '../../../device/settings/builders';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { Card as NewCard } from '../../../ui/newui/Card';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { SelectCommand } from '../../params/shared/ChoiceCommands';
import { SettingNumberItem } from '../../params/shared/InputCommand';
import { SettingRow, SettingRows } from '../../params/shared/SettingRow';
import { plainRow } from '../shared/ValueRow';

// The rows of the parameter pages, for values that live in the cloud and are no settings of a device.

const holding = (value: string | number) => ({ sn: '', values: { value } });

type NumberProps = {
  title: string;
  value: string;
  unit: string;
  required?: boolean;
  /** The field stands under its title. */
  isVertical?: boolean;
  message?: string;
  onChange: (text: string) => void;
};

export const NumberRow = ({ title, value, unit, onChange, ...row }: NumberProps) => (
  <SettingNumberItem
    {...row}
    setting={{ key: 'value', title, type: 'float', settingValueUnit: unit }}
    context={holding(value)}
    onChange={(_, { valueName = '' }) => onChange(valueName)}
  />
);

type ChoiceProps<T> = {
  title: string;
  value: T | null | undefined;
  options: { value: T; text: string }[];
  required?: boolean;
  onChange: (value: T) => void;
};

export const ChoiceRow = <T extends string | number>({ title, value, options, required, onChange }: ChoiceProps<T>) => (
  <SelectCommand
    setting={pick(
      'value',
      null,
      title,
      options.map(({ text }, index) => ({ text, value: index })),
    )}
    context={holding(options.findIndex((option) => option.value === value))}
    required={required}
    onChange={(_, change) => onChange(options[Number(change.value)].value)}
  />
);

/** A caption with its value beside it. One that can be pressed must be filled in. */
export function CaptionRow({ title, text, onPress }: { title: string; text: string; onPress?: () => void }) {
  const press = () => {
    Keyboard.dismiss();
    onPress?.();
  };
  const value = (
    <View style={styles.value}>
      <Text color={onPress ? 'text' : 'hint'} style={styles.valueText}>
        {text}
      </Text>
      {!!onPress && <FoldArrow />}
    </View>
  );
  return <SettingRow {...plainRow(title)} required={!!onPress} end={value} onPress={onPress && press} />;
}

export function FoldArrow({ isOpen }: { isOpen?: boolean }) {
  const { hint } = useColors();
  return (
    <View style={[styles.untouched, isOpen && styles.down]}>
      <ChevronRightGlyph size={16} color={hint} />
    </View>
  );
}

export function Divider() {
  const { line, fill } = useColors();
  return <View style={{ height: 1, backgroundColor: useLook() === 'new' ? fill : line }} />;
}

type CardProps = {
  /** A text's key. */
  title?: string;
  /** In the new look, a border that asks for a second glance. */
  isLit?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The card of a form. In the new look it is flatter than those that show figures. */
export function RowCard({ title, isLit, style, children }: CardProps) {
  const { t } = useI18nFormat();
  const rows = <SettingRows>{children}</SettingRows>;
  if (useLook() === 'classic')
    return (
      <Card hasRows title={title && t(title)} style={style}>
        {rows}
      </Card>
    );
  return (
    <NewCard
      noGradientBorder
      radius={12}
      borderColor={isLit ? 'rgba(254, 80, 0, 0.45)' : 'transparent'}
      style={[styles.flat, style]}
      contentStyle={styles.inFlat}
    >
      {!!title && (
        <Text kind="title" accessibilityRole="header" style={styles.title}>
          {t(title)}
        </Text>
      )}
      {rows}
    </NewCard>
  );
}

export const Starred = ({ children }: { children: string }) => (
  <Text kind="hint">
    <Text kind="hint" color="danger">
      {'* '}
    </Text>
    {children}
  </Text>
);

/** Between cards. */
export const Footnote = ({ children }: { children: string }) => (
  <View style={styles.between}>
    <Starred>{children}</Starred>
  </View>
);

export const Heading = ({ children }: { children: string }) => (
  <Text kind="label" accessibilityRole="header" style={[styles.between, styles.heading]}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  between: { marginHorizontal: 16, marginTop: 16 },
  heading: { marginTop: 20, marginBottom: -6 },
  value: { maxWidth: '62%', flexDirection: 'row', alignItems: 'center', gap: 8, pointerEvents: 'none' },
  valueText: { flexShrink: 1, textAlign: 'right' },
  untouched: { pointerEvents: 'none' },
  down: { transform: [{ rotate: '90deg' }] },
  flat: { marginBottom: 0 },
  inFlat: { paddingHorizontal: 16 },
  title: { marginTop: 14, fontSize: 14 },
});
