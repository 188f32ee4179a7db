/*
 * Draws the maintenance page of one device: firmware entries, switches for the breakpoint and
 * radios, and command rows. useMaintenance holds the state and does the sending; what is drawn
 * here depends on the look, the kind of device, the viewer's rights and the values read. A tap on
 * a switch or command goes to page.ask, which may open the shared dialog. Confirming it sends a
 * command directly or fills the send sheet for a switch, and closing that sheet hands the result
 * back to the hook.
 */
import { Pressable, StyleSheet, TouchableOpacity, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { openRoute } from '../../../base/navigationRef';
import type { ScreenProps } from '../../../base/routes';
import { hasBreakPoint, isJ7PCDevice } from '../../../device/identity/deviceTypes';
import { charsAt } from '../../../device/identity/snLayout';
import { useI18nFormat } from '../../../i18n';
import { usePageTitle } from '../../../navigation/usePageTitle';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Row, Switch } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { CloudSendSheet } from '../shared/CloudSendSheet';
import { breakPoint, type Command, inverterCommands, loggerRestart, radios, type Toggle } from './items';
import { useMaintenance } from './useMaintenance';

const FIRMWARE_PAGE = '/screens/paramsController/firmwareUpdate';
/** The first firmware of a data logger whose radios can be switched. */
const SWITCHES_RADIOS = 25;

/**
 * Keyed by settingCode, since toggle looks its icon up by that. A new switch needs a path here to
 * get an icon in the classic look; the new look draws none.
 */
const pictures: Record<string, string> = {
  breakPoint: 'M2 12 H7 M17 12 H22 M7 8 V16 M17 8 V16 M11 9 L14 12 L11 15',
  BluetoothSwitch: 'M6.5 7.5 L17 16.5 L12 21 V3 L17 7.5 L6.5 16.5',
  HotSpotSwitch: 'M2.5 9 A14 14 0 0 1 21.5 9 M5.5 12.5 A9.5 9.5 0 0 1 18.5 12.5 M8.7 16 A5 5 0 0 1 15.3 16 M12 19.4 V19.6',
};

/** Power, restart, the switches of the data link, and the way to new firmware. */
export default function DeviceMaintainComponent({ route }: ScreenProps<'/screens/paramsController/deviceMaintain'>) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const isNew = useLook() === 'new';
  const page = useMaintenance(route.params ?? {});
  const { sn, values, isAdministrator, dialog } = page;
  // In the new look this is false even for such a device, which also takes away the radio
  // switches, the logger restart and the title set here.
  const isLogger = !isNew && isJ7PCDevice(sn);
  usePageTitle(isLogger ? 'directConnection.device.maintenance' : undefined);
  // The comparison is negated on purpose: a missing version becomes NaN, NaN < 25 is false, and
  // the radios stay on offer. Version 24 hides them, 25 shows them. Writing it as >= would hide
  // them whenever the version is absent.
  const hasRadios = isLogger && isAdministrator && !!values && !(Number(values.ModuleFirmwareVersionMain) < SWITCHES_RADIOS);
  // A radio gets a switch when its code is among the values read, so a device that reports one of
  // the two shows one row. The `in` test needs values to exist, which hasRadios has already made
  // sure of.
  const shownRadios = hasRadios ? radios.filter(({ settingCode }) => settingCode in values) : [];

  // The first row of a card gets no line above it, so lines stand between rows and not at the
  // card's edge.
  const line = (index: number) => index > 0 && { borderTopWidth: 1, borderColor: isNew ? colors.fill : colors.line };
  const upgradeIcon = <CustomIcon name="wode-gujianshengji" size={24} color={colors.text} />;
  // hasUpdate has three states that must stay apart: true opens the firmware page, undefined asks
  // again, and false tells the user there is nothing newer. Treating undefined as false would
  // claim an answer that never came.
  const upgrade = () => {
    if (page.hasUpdate) openRoute(FIRMWARE_PAGE, { sn });
    // Without an answer nobody knows that the version is the latest.
    else if (page.hasUpdate === undefined) page.checkForUpdate();
    else page.tell('directConnection.quickSetting.alreadyTheLatestVersion');
  };

  // Used both through map, which passes the index, and alone, where index 0 leaves out the line.
  // Before the first read "--" takes the place of the switch, so no position is claimed. A tap
  // passes 1 or 0 to page.ask; the position itself comes from the values, not from the tap.
  const toggle = (item: Toggle, index = 0) => (
    <View key={item.settingCode} style={[styles.row, line(index)]}>
      {!isNew && (
        <Svg width={24} height={24} viewBox="0 0 24 24" fill="none">
          <Path d={pictures[item.settingCode]} stroke={colors.text} strokeWidth={1.6} strokeLinecap="round" strokeLinejoin="round" />
        </Svg>
      )}
      <Text style={styles.title}>{t(item.title)}</Text>
      {values ? (
        <Switch label={t(item.title)} value={!!Number(values[item.settingCode])} onChange={(isOn) => page.ask(item, Number(isOn))} />
      ) : (
        <Text kind="label">--</Text>
      )}
    </View>
  );

  // The item's fixed value goes along with the tap, such as 257 for powerOn. Unlike a switch, the
  // row does not wait for values, so it can be pressed on a device that has not been read.
  const command = (item: Command, index = 0) => (
    <Pressable
      key={item.title}
      accessibilityRole="button"
      accessibilityLabel={t(item.title)}
      onPress={() => page.ask(item, item.value)}
      style={({ pressed }) => [styles.row, line(index), pressed && styles.pressed]}
    >
      {!isNew && <CustomIcon name={item.icon} size={24} color={colors.text} />}
      <Text style={styles.title}>{t(item.title)}</Text>
      {isNew && (
        <View style={[styles.round, { backgroundColor: colors.accent }]}>
          <CustomIcon name={item.icon} size={24} color="#fff" />
        </View>
      )}
    </Pressable>
  );

  // Page gets this as a function. The inverter commands are left out when charsAt(sn, 3) gives L
  // or M, while the breakpoint and logger cards have conditions of their own.
  const content = () => (
    <>
      {isAdministrator && (
        <Card hasRows>
          <Row title={t('device.upgrade')} icon={upgradeIcon} badge={page.hasUpdate ? 1 : 0} onPress={upgrade} />
        </Card>
      )}
      {page.hasColumnUpdate && (
        <Card hasRows contentStyle={styles.row}>
          {upgradeIcon}
          <Text accessibilityRole="button" onPress={() => openRoute(FIRMWARE_PAGE, { sn, isColumnNameFirmware: true })} style={styles.link}>
            {t('firmwareName.upgrade')}
          </Text>
          <TouchableOpacity
            accessibilityRole="button"
            accessibilityLabel={t('base.tip')}
            hitSlop={12}
            onPress={() => page.tell('firmwareName.upgradeTip')}
          >
            <CustomIcon name="icon_app_version_24" size={18} color={colors.hint} />
          </TouchableOpacity>
          <Pressable
            aria-hidden
            hitSlop={{ top: 16, bottom: 16, right: 16 }}
            onPress={() => openRoute(FIRMWARE_PAGE, { sn, isColumnNameFirmware: true })}
          >
            <ChevronRightGlyph size={16} color={colors.hint} />
          </Pressable>
        </Card>
      )}
      {hasBreakPoint(sn) && <Card hasRows>{toggle(breakPoint)}</Card>}
      {shownRadios.length > 0 && <Card hasRows>{shownRadios.map(toggle)}</Card>}
      {!['L', 'M'].includes(charsAt(sn, 3)) && <Card hasRows>{inverterCommands.map(command)}</Card>}
      {isLogger && isAdministrator && <Card hasRows>{command(loggerRestart)}</Card>}
    </>
  );

  // One dialog serves both cases: with a request it asks and names the device, without one it just
  // informs. The dialog and the sheet stand beside Page, not inside its content, so they do not
  // depend on what Page shows for its source.
  return (
    <>
      <Page source={page.source}>{content}</Page>
      <Confirm
        visible={dialog.isOpen}
        kind={dialog.request ? 'question' : 'notice'}
        title={t(dialog.request ? 'remind' : 'base.tip')}
        about={dialog.request && sn}
        onConfirm={page.confirm}
        onCancel={page.close}
      >
        {dialog.text}
      </Confirm>
      <CloudSendSheet sending={page.sending} onClose={page.closeSheet} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1, paddingVertical: 8 },
  link: { flex: 1, paddingVertical: 18 },
  pressed: { opacity: 0.6 },
  round: { width: 56, height: 56, marginVertical: 12, borderRadius: 28, alignItems: 'center', justifyContent: 'center' },
});
