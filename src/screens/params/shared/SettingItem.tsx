/*
 * Chooses the component for a setting by its type and decides when a row may skip rendering. The
 * row props pass through unchanged except for `disabled`, which also covers settings whose read is
 * missing. Each edit brings a new context, so the comparison at the end looks at what number and
 * switch rows derive from it instead of at the object itself.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { rangeOf, shownText, titleOf, unitOf } from '../../../device/settings/setting';
import { lacksRead } from '../../../device/settings/sharedRegisters';
import type { SettingDefinition } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { Text } from '../../../ui/look/Text';
import { ButtonCommand, CustomCommand, SelectCommand, SettingSwitchItem } from './ChoiceCommands';
import { SettingNumberItem, TextInputCommand } from './InputCommand';
import { RCRPicker } from './RCRPicker';
import { type RowProps, SettingRow } from './SettingRow';

type Props = RowProps & {
  message?: string;
  /** A number stands under its title. */
  isVertical?: boolean;
  /** For the rows that lead to a page of their own. */
  onOpen?: (setting: SettingDefinition) => void;
};

/** The row for the kind of a setting, in the page's look. With stable handlers, a typed digit renders only the rows that it changes. */
export const SettingItem = memo(function SettingItem({ message, isVertical, onOpen, ...given }: Props) {
  const { t } = useI18nFormat();
  const { setting, context } = given;
  // Applied before the choice by type, so every kind of row that takes `disabled` follows it.
  const row = { ...given, disabled: given.disabled || lacksRead(setting, context) };
  // Without `onOpen` a press does nothing.
  const open = () => onOpen?.(setting);
  switch (setting.type) {
    case 'float':
      return <SettingNumberItem {...row} message={message} isVertical={isVertical} />;
    case 'string':
      return <TextInputCommand {...row} message={message} />;
    case 'switch':
      return <SettingSwitchItem {...row} />;
    case 'picker':
      return <SelectCommand {...row} />;
    case 'RCRMode_picker':
      return <RCRPicker {...row} />;
    case 'page':
      return <CustomCommand {...row} onPress={open} />;
    case 'button':
    case 'toUPage':
      return <ButtonCommand {...row} onPress={open} />;
    case 'desc':
      return (
        <Text kind="hint" style={styles.note}>
          {t(setting.desc ?? '')}
        </Text>
      );
    // An empty type keeps the setting in the list but draws no row.
    case '':
      return null;
    default:
      return <SettingRow {...row} />;
  }
}, rendersTheSame);

/** All that a number or a switch takes from the unsent changes. */
const facts = ({ setting, context }: Props) =>
  [
    shownText(setting, context),
    context.changes?.[setting.key]?.value,
    titleOf(setting, context),
    unitOf(setting, context),
    rangeOf(setting, context)?.text,
    setting.hideExtraDescFunc?.(context),
  ].join('|');

/**
 * Returns true to keep the last output. A skipped row also keeps its old context, so whatever a
 * number or switch row newly takes from unsent changes has to be added to `facts`, or the row goes
 * stale.
 */
function rendersTheSame(before: Props, now: Props): boolean {
  // Names from both sides are joined so that a prop which was added or dropped counts as a
  // difference too.
  const names = Object.keys({ ...before, ...now }) as (keyof Props)[];
  if (names.some((name) => name !== 'context' && before[name] !== now[name])) return false;
  if (before.context === now.context) return true;
  const isSameRead = before.context.values === now.context.values && before.context.ratedPower === now.context.ratedPower;
  // Typing into one number gives all rows a new context with the same `values`; another number
  // whose facts are equal is skipped, while pickers always render, as `facts` does not cover what
  // they show.
  return isSameRead && (now.setting.type === 'float' || now.setting.type === 'switch') && facts(before) === facts(now);
}

const styles = StyleSheet.create({ note: { paddingBottom: 12 } });
