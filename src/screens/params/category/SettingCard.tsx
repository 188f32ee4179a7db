/*
 * Lays out one group of settings: an optional heading above, a card with picture, charge bar and
 * the rows passed as children, and the notes below. Most of the code decides which titles and
 * notes apply, from the look, the number of batteries and whether the group is the
 * socProtectSetting one. Values are read from the context and nothing is changed here.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { registerText } from '../../../device/identity/communicationModule';
import { isParamConfigV2 } from '../../../device/settings/features';
import { currentValue } from '../../../device/settings/rules/evaluate';
import type { Card as Settings } from '../../../device/settings/setting';
import type { SettingContext } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { PortDiagram } from '../shared/PortDiagram';
import { SettingRows } from '../shared/SettingRow';
import { SocBar } from '../shared/SocBar';

type Props = Settings & { context: SettingContext; batteryNum: number; isOwner: boolean; children: ReactNode };

const DISPATCHED_BY_EMS = [769, 771];

/** One group of settings: its titles and picture, the rows, and the notes below. */
export function SettingCard({ group, settings, context, batteryNum, isOwner, children }: Props) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const isNew = useLook() === 'new';
  const isFloors = group.title === 'socProtectSetting';
  const namesBattery = isFloors && batteryNum === 2;
  // Picks the register set of the second battery. With two batteries and the suffix "#2" this is
  // "2", so the serial number is read from BatteryMasterSN2; in the other cases it stays empty and
  // BatteryMasterSN is read.
  const channel = namesBattery && group.title_suffix === '#2' ? '2' : '';

  // The socProtectSetting group drops its upper heading in the classic look, and in both looks
  // when the card is named after a battery. With the suffix "#2" that name is the key
  // config.station.device.battery#2.soc.params.
  const above = isFloors && (namesBattery || !isNew) ? undefined : group.cardTopTitle;
  // Without a title above it, a card of the new look would not say which limits it holds.
  const title = namesBattery ? `config.station.device.battery${group.title_suffix}.soc.params` : isNew && above ? undefined : group.title;
  // A helper text belongs to a single setting, so only a group with one option shows it, worked
  // out from the current value. This relies on settings holding that one setting.
  const hint = group.options.length === 1 ? settings[0].helperText?.(currentValue(context, settings[0].key)) : undefined;
  // The hint comes first. In the classic look groupTips takes the place of desc if it is set; the
  // new look reads desc alone.
  const notes = [hint, (!isNew && group.groupTips) || group.desc].filter((note) => note !== undefined);
  // Number() lets a mode stored as the string "769" match as well. The tips that follow from this
  // are shown to everyone but the owner.
  const isDispatched =
    isParamConfigV2(context.sn) &&
    group.options.includes('workMode') &&
    DISPATCHED_BY_EMS.includes(Number(currentValue(context, 'workMode')));

  return (
    <>
      {!!above && (
        <Text kind="label" accessibilityRole="header" style={styles.above}>
          {t(above)}
        </Text>
      )}
      <Card hasRows title={title && t(title)} style={!!above && styles.underTitle}>
        {namesBattery && (
          <Text kind="hint">{`${t('config.station.device.mainControlSN')}: ${registerText(context.values[`BatteryMasterSN${channel}`]) || '--'}`}</Text>
        )}
        {!isNew && group.cardImgTop && (
          <View style={styles.picture}>
            <PortDiagram color={colors.accent} />
            <Text kind="hint">{t(group.imgDesc ?? '')}</Text>
          </View>
        )}
        {isFloors && (!isNew || !!group.cardTopTitle) && <SocBar context={context} channel={channel} />}
        <SettingRows>{children}</SettingRows>
      </Card>
      {notes.map((note) => (
        <Text key={note} kind="hint" style={styles.note}>
          {t(note)}
        </Text>
      ))}
      {isDispatched && !isOwner && <EmsTips />}
    </>
  );
}

/** What to know while an external energy management system runs the device. */
function EmsTips() {
  const { t } = useI18nFormat();
  return ['config.station.ems.tips', 'config.station.device.developer.tips'].map((key) => {
    // Splits a translation around its marked part: "See <hrefTag>this</hrefTag> now" gives "See ",
    // "this" and " now". Without the tag exec returns null, the empty list takes over, and before
    // falls back to the whole text while the other two render nothing.
    const [, before = t(key), marked, after] = /^([\s\S]*)<hrefTag>([\s\S]*?)<\/hrefTag>([\s\S]*)$/.exec(t(key)) ?? [];
    return (
      <Text key={key} kind="hint" style={styles.note}>
        <Text color="danger">* </Text>
        {before}
        <Text kind="hint" color="accent">
          {marked}
        </Text>
        {after}
      </Text>
    );
  });
}

const styles = StyleSheet.create({
  above: { marginTop: 16, marginHorizontal: 20 },
  underTitle: { marginTop: 8 },
  picture: { alignItems: 'center', gap: 4, paddingVertical: 12 },
  note: { marginTop: 8, marginHorizontal: 20 },
});
