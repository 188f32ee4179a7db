/*
 * Supplies the setting rows that are chosen or pressed rather than typed: a switch, a list picker,
 * a link to a page and a button. All of them build on SettingRow and take their state from the
 * setting and its context. The switch and the picker report a change through onChange with the
 * setting's key, the register value and its text, and store no chosen value themselves. Link and
 * button rows leave the action to onPress.
 */
import { useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { registerText } from '../../../device/identity/communicationModule';
import { disabledOption } from '../../../device/settings/deviceOptions';
import { currentValue } from '../../../device/settings/rules/evaluate';
import { isSwitchedOn, optionsOf, shownText, switchTo, titleOf, unitOf } from '../../../device/settings/setting';
import { useI18nFormat } from '../../../i18n';
import { Picker as ClassicPicker } from '../../../ui/classic/Picker';
import { Picker as NewPicker } from '../../../ui/forms/newui/Picker';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Switch } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { type RowProps, SettingRow } from './SettingRow';

/** The pages whose row is a link: they write their own values. */
const LINKS = ['chargeManager'];

/** Without an option of its own, a battery model still shows by its number. */
export const showValuekeys = ['batteryMode', 'batteryMode2'];

/** The text of what is chosen, with its unit. */
export function choiceText({ setting, context }: Pick<RowProps, 'setting' | 'context'>): string {
  // Two keys are answered before the options are looked at: wifiName is decoded from its register,
  // and timeRange is shown as it stands. For the battery keys a value of 7 without an option shows
  // as "7", without a unit, where another setting shows "--". The test is against null and empty
  // text, so a 0 is shown too.
  const value = currentValue(context, setting.key);
  if (setting.key === 'wifiName' && context.values.wifiName) return registerText(context.values.wifiName);
  if (setting.key === 'timeRange') return String(value || '--');
  const text = shownText(setting, context);
  if (text === '--') return showValuekeys.includes(setting.key) && (value ?? '') !== '' ? String(value) : text;
  return text + unitOf(setting, context);
}

/**
 * switchTo works out what to write for the new position, as on and off need not be 1 and 0. The
 * position comes from the context, so the caller has to feed the change back for the switch to
 * show it.
 */
export function SettingSwitchItem({ onChange, ...row }: RowProps) {
  const { t } = useI18nFormat();
  const isClassic = useLook() === 'classic';
  const { setting, context, disabled } = row;
  // The device refuses to tell: either position would be a claim.
  if (currentValue(context, setting.key) === null) return <SettingRow {...row} suffix={undefined} text="--" />;
  return (
    <SettingRow
      {...row}
      suffix={undefined}
      end={
        <View style={disabled && isClassic && styles.disabled}>
          <Switch
            label={t(titleOf(setting, context))}
            value={isSwitchedOn(setting, context)}
            disabled={disabled}
            onChange={(isOn) => onChange(setting.key, switchTo(setting, isOn, context))}
          />
        </View>
      }
    />
  );
}

type SelectProps = RowProps & {
  disabledItemToast?: string;
  /** In place of "--" while nothing is chosen. */
  placeholder?: string;
};

/** A choice from a short list. To offer other options, hand in a copy of the setting with them. */
export function SelectCommand({ onChange, disabledItemToast, placeholder, ...row }: SelectProps) {
  const { t } = useI18nFormat();
  const look = useLook();
  const [isOpen, setOpen] = useState(false);
  const { setting, context, disabled } = row;
  const options = optionsOf(setting, context);
  // Both pickers share these props. The values are compared as strings, so a register holding "3"
  // still finds option 3; without a match defaultIndex is -1. The first option's description sets
  // the height for the whole list: 73 with one, 48 without.
  const picker = {
    visible: isOpen,
    title: t(titleOf(setting, context)),
    columns: options.map((option) => ({
      id: option.value,
      name: t(option.text),
      desc: option.desc,
      disabled: disabledOption(option, context, setting.key),
    })),
    itemHeight: options[0]?.desc ? 73 : 48,
    defaultIndex: options.findIndex(({ value }) => String(value) === String(currentValue(context, setting.key))),
    // The index points into `options`, so columns must keep the same order and length. Filtering
    // out disabled entries there would send the value of a different option.
    confirm: ({ index }: { index: number }) => onChange(setting.key, { value: options[index].value, valueName: t(options[index].text) }),
    onBackdropPress: () => setOpen(false),
  };
  // The placeholder appears just when no option matches; without one, choiceText decides. An empty
  // option list disables the row, so there is no empty picker to open.
  return (
    <>
      <SettingRow
        {...row}
        suffix={undefined}
        text={(picker.defaultIndex < 0 && placeholder) || choiceText(row)}
        disabled={disabled || options.length === 0}
        onPress={() => setOpen(true)}
      />
      {look === 'new' ? <NewPicker {...picker} /> : <ClassicPicker {...picker} disabledItemToast={disabledItemToast} />}
    </>
  );
}

/**
 * onChange is left out because these rows write nothing themselves; what happens is up to onPress.
 */
type OpeningProps = Omit<RowProps, 'onChange'> & { onPress: () => void };

/** A choice that is made on a page of its own. */
export const CustomCommand = (row: OpeningProps) => (
  <SettingRow {...row} text={LINKS.includes(row.setting.key) ? undefined : choiceText(row)} />
);

/** A row without a value that leads to another page. */
export function ButtonCommand({ onPress, ...row }: OpeningProps) {
  // In the new look the whole row is pressable. The classic look puts onPress on the button alone,
  // which is why it is taken out of `row` before the spread.
  const { t } = useI18nFormat();
  const { accent } = useColors();
  const { setting, context, disabled } = row;
  if (useLook() === 'new') return <SettingRow {...row} onPress={onPress} />;
  return (
    <SettingRow
      {...row}
      end={
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={t(titleOf(setting, context))}
          disabled={disabled}
          hitSlop={8}
          onPress={onPress}
          style={[styles.button, { backgroundColor: accent }, disabled && styles.disabled]}
        >
          <Text color="card">{t(setting.key === 'autoTest' ? 'directConnection.autoTest.autoTestBtnText' : 'settingBtn')}</Text>
        </TouchableOpacity>
      }
    />
  );
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.4 },
  button: { minWidth: 64, height: 30, paddingHorizontal: 12, borderRadius: 6, alignItems: 'center', justifyContent: 'center' },
});
