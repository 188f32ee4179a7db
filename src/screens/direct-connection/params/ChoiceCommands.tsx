/*
 * Provides three kinds of setting row: a switch, a picker for short lists and a link to a separate
 * page. Each reads the present value from the shared context and keeps no copy of it. The switch
 * and the picker report a change through onChange, so their display moves on only when the context
 * does. The link just navigates and passes the present value along.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Navigation } from '../../../base/routes';
import { registerText } from '../../../device/identity/communicationModule';
import { currentValue } from '../../../device/settings/rules/evaluate';
import { isSwitchedOn, optionsOf, shownText, switchTo, titleOf, unitOf } from '../../../device/settings/setting';
import { useI18nFormat } from '../../../i18n';
import { Picker } from '../../../ui/classic/Picker';
import { Switch } from '../../../ui/classic/Switch';
import { type RowProps, SettingRow } from './SettingRow';

/** The pages whose row is a link: they write their own values. */
const LINKS = ['chargeManager'];

/** Without an option of its own, a battery model still shows by its number. */
const SHOWN_BY_NUMBER = ['batteryMode', 'batteryMode2'];

/** The text of what is chosen, with its unit. */
function choiceText({ setting, context }: Pick<RowProps, 'setting' | 'context'>): string {
  const value = currentValue(context, setting.key);
  // The network name is taken straight from its register, without going through the options or the
  // unit.
  if (setting.key === 'wifiName' && context.values.wifiName) return registerText(context.values.wifiName);
  const text = shownText(setting, context);
  // A placeholder gets no unit. For a battery model without an option the raw number is more
  // useful: 851968 is shown as "851968". A value of 0 is shown as well, while null and undefined
  // keep the dashes.
  if (text === '--') return SHOWN_BY_NUMBER.includes(setting.key) && (value ?? '') !== '' ? String(value) : text;
  return text + unitOf(setting, context);
}

export function DirectSwitchCommand({ setting, context, disabled, onChange }: RowProps) {
  const { t } = useI18nFormat();
  const isOn = isSwitchedOn(setting, context);
  // The device refuses to tell: either position would be a claim.
  if (currentValue(context, setting.key) === null) return <SettingRow setting={setting} context={context} text="--" />;
  // The new position is worked out from the present state and not from what the switch reports.
  // switchTo then supplies the value to send for that position.
  return (
    <SettingRow
      setting={setting}
      context={context}
      end={
        <View style={disabled && styles.disabled}>
          <Switch
            accessibilityLabel={t(titleOf(setting, context))}
            value={isOn}
            disabled={disabled}
            onSwitchChange={() => onChange(setting.key, switchTo(setting, !isOn, context))}
          />
        </View>
      }
    />
  );
}

/** A choice from a short list. */
export function DirectSelectCommand({ setting, context, disabled, onChange }: RowProps) {
  const { t } = useI18nFormat();
  const [isOpen, setOpen] = useState(false);
  const options = optionsOf(setting, context);
  // Compared as text, so a register value of 1 finds the option "1". A value that is not among the
  // options gives -1.
  const chosen = options.findIndex(({ value }) => String(value) === String(currentValue(context, setting.key)));
  const title = t(titleOf(setting, context));
  // The picker's columns are built from options in the same order, so its index leads straight
  // back to the option. The row cannot be opened when there are no options. The first option alone
  // decides the row height for the whole picker: 73 with a description, 48 without.
  return (
    <>
      <SettingRow
        setting={setting}
        context={context}
        text={choiceText({ setting, context })}
        disabled={disabled || options.length === 0}
        onPress={() => setOpen(true)}
      />
      <Picker
        visible={isOpen}
        title={title}
        columns={options.map(({ value, text, desc }) => ({ id: value, name: t(text), desc }))}
        itemHeight={options[0]?.desc ? 73 : 48}
        defaultIndex={chosen}
        confirm={({ index }) => onChange(setting.key, { value: options[index].value, valueName: t(options[index].text) })}
        onBackdropPress={() => setOpen(false)}
      />
    </>
  );
}

/** A choice that is made on a page of its own. */
export function DirectCustomCommand({ navigation, ...row }: RowProps & { navigation: Pick<Navigation, 'navigate'> }) {
  // Navigation has been split off, so row holds just what the setting row and choiceText need.
  const { setting, context, suffix, disabled } = row;
  const open = () => {
    // The chooser gets the raw value to mark the matching row, and the text that is shown for it.
    const defaultValue = { value: currentValue(context, setting.key), valueName: shownText(setting, context) };
    // The chooser of networks offers the one that the module is in.
    const { wifiName, wifiPassword } = context.values;
    const v3Data = setting.key === 'wifiName' ? { wifiName, wifiPassword } : undefined;
    // The target comes from the setting itself. The cast only satisfies the route types: it names
    // one page, but the setting may lead to a different one.
    navigation.navigate(setting.route as 'directConnection/paramSetting/pageList', {
      settingCode: setting.key,
      defaultValue,
      v3Data,
      isFromDirect: true,
    });
  };
  // A link row has no text because its page covers values of its own; the others show the present
  // choice.
  return (
    <SettingRow
      setting={setting}
      context={context}
      suffix={suffix}
      text={LINKS.includes(setting.key) ? undefined : choiceText(row)}
      disabled={disabled}
      onPress={open}
    />
  );
}

const styles = StyleSheet.create({ disabled: { opacity: 0.4 } });
