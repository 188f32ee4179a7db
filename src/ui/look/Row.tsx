import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Switch as ClassicSwitch } from '../classic/Switch';
import { TouchRow as ClassicRow } from '../classic/TouchRow';
import { SwitchButton } from '../newui/SwitchButton';
import { TouchRow as NewRow } from '../newui/TouchRow';
import { lookStyles } from './colors';
import { useLook } from './look';
import { Text } from './Text';

type RowProps = {
  title: string;
  value?: string | number | null;
  icon?: ReactNode;
  /** A red count, shown above 0. */
  badge?: number;
  /** With it the row shows an arrow. */
  onPress?: () => void;
  /** A line below; leave it off the last row of a card. */
  hasLine?: boolean;
};

/** A menu entry, or a name with its value, on one line. */
export function Row({ title, value, icon, badge, onPress, hasLine }: RowProps) {
  const look = useLook();
  // As text, because the kits hide the number 0.
  const common = { title, value: String(value ?? ''), Icon: icon, number: badge, onPress, showNext: !!onPress, borderBottom: hasLine };
  if (look === 'new') return <NewRow {...common} noTouch={!onPress} containerStyle={plain.flush} />;
  return <ClassicRow {...common} activeOpacity={onPress ? undefined : 1} textStyle={!!icon && plain.besideIcon} />;
}

type SwitchProps = { value: boolean; onChange: (value: boolean) => void; disabled?: boolean };

/** Shows `value` and reports its opposite: it flips only when the caller says so, for example after the write has succeeded. */
export function Switch({ value, onChange, disabled, label }: SwitchProps & { label: string }) {
  const common = { value, disabled, accessibilityLabel: label };
  return useLook() === 'new' ? (
    <SwitchButton {...common} onChange={onChange} />
  ) : (
    <ClassicSwitch {...common} onSwitchChange={() => onChange(!value)} />
  );
}

type ControlRowProps = Pick<RowProps, 'title' | 'hasLine'> & { description?: string };

/** A title that wraps, with anything at its right. */
export function ControlRow({ title, description, hasLine, children }: ControlRowProps & { children: ReactNode }) {
  const styles = useStyles();
  return (
    <View style={[styles.row, hasLine && styles.line]}>
      <View style={styles.texts}>
        <Text>{title}</Text>
        {!!description && <Text kind="hint">{description}</Text>}
      </View>
      {children}
    </View>
  );
}

export const SwitchRow = ({ title, description, hasLine, ...control }: ControlRowProps & SwitchProps) => (
  <ControlRow title={title} description={description} hasLine={hasLine}>
    <Switch {...control} label={title} />
  </ControlRow>
);

const plain = StyleSheet.create({ flush: { paddingHorizontal: 0 }, besideIcon: { marginLeft: 10 } });

const useStyles = lookStyles((colors, look) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52, paddingVertical: 10 },
  line: { borderBottomWidth: 1, borderColor: look === 'new' ? colors.fill : colors.line },
  texts: { flex: 1 },
}));
