/*
 * Puts a switch into the shared field frame and lets a press on the frame do the same job. No
 * on/off state is kept here: both ways report through `onChange`, and the switch moves when the
 * caller passes a new `value`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { AppTheme } from '../../../theme';
import { Popover } from '../../newui/Popover';
import { SwitchButton } from '../../newui/SwitchButton';
import { FieldFrame, type FieldLayout } from './FieldFrame';

export type SwitchFieldProps = {
  /**
   * Null and undefined count as off, so a press on the row then reports true.
   */
  value?: boolean | null;
  onChange?: (on: boolean) => void;
  /**
   * Wins over `label`; an empty title falls back to it.
   */
  title?: string;
  label?: string;
  tooltip?: ReactNode;
  disabled?: boolean;
  readOnly?: boolean;
  layout?: FieldLayout;
  notForm?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** An on/off field; the whole row switches. */
export function SwitchField({
  value = false,
  onChange,
  title,
  label,
  tooltip,
  disabled = false,
  readOnly = false,
  layout,
  notForm = false,
  containerStyle,
}: SwitchFieldProps) {
  // Both flags lock the row and the switch together, so neither can be pressed while the other is
  // locked.
  const isLocked = disabled || readOnly;
  return (
    <FieldFrame
      layout={layout}
      title={title || label}
      labelEnd={!!tooltip && <Popover content={tooltip} color={AppTheme.newLabelColor} />}
      onPress={() => onChange?.(!value)}
      disabled={isLocked}
      style={[notForm && styles.plain, containerStyle]}
      boxStyle={styles.box}
    >
      <SwitchButton toggled={!!value} disabled={isLocked} onToggle={onChange} accessibilityLabel={title || label} />
    </FieldFrame>
  );
}

const styles = StyleSheet.create({ plain: { backgroundColor: 'transparent', paddingHorizontal: 0 }, box: { justifyContent: 'flex-end' } });
