/*
 * Lays out the live values of a device. usePageDevice supplies the device to two hooks:
 * useRealTime yields the cards, the update time and the battery notes, and useParameterEntry
 * serves the header button and its notice. The summary card comes first, the others keep their
 * order, and sub-devices follow when the hook has a source for them.
 */
import { StyleSheet, TouchableOpacity } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { permissionsAction } from '../../../ui/shared/rights/permissions';
import { useHeader } from '../header';
import { BatteryCapacityNote, CalibrationNote } from '../shared/batteryNotes';
import { InfoCardView } from '../shared/InfoCards';
import { usePageDevice } from '../shared/usePageDevice';
import { ValuesPage } from '../shared/ValuesPage';
import { SubDevices } from './SubDevices';
import { useParameterEntry } from './useParameterEntry';
import { useRealTime } from './useRealTime';

export default function DeviceRealTime({ navigation }: ScreenProps<'/device/real-time'>) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const isNew = useLook() === 'new';
  const device = usePageDevice();
  const page = useRealTime(device, navigation);
  const parameters = useParameterEntry(device, navigation);
  useHeader(device.name, {
    icon: isNew ? 'icon_app_button_configure' : 'icon_app_slider_24',
    label: t('owner.paramsSetting'),
    action: permissionsAction.device_setting,
    onPress: parameters.open,
  });

  // The new look puts this time above the cards, the classic one inside the summary card.
  const updated = (
    <Text kind="hint" style={isNew ? styles.above : styles.inCard}>
      {page.updated}
    </Text>
  );
  // When no card is a summary, the classic look still draws an empty one to carry the update time;
  // the new look draws none.
  const summary = page.cards.find(({ key }) => key === 'summary');
  // Goes only to the card with the key 'batteries', built by twoBatteriesCard, whose summary
  // leaves out part of the values.
  const toBatteries = (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={t('inverter.batteryBasicInfo')}
      hitSlop={12}
      onPress={page.openBatteries}
    >
      <CustomIcon name="icon_app_goto_16" size={18} color={colors.accent} />
    </TouchableOpacity>
  );
  // The notes and the notice stand beside ValuesPage, not inside it, so they are rendered whatever
  // it makes of its source.
  return (
    <>
      <ValuesPage source={page.source} isEmpty={page.isEmpty}>
        {isNew && updated}
        {(summary || !isNew) && <InfoCardView card={summary ?? { key: 'summary', rows: [] }}>{!isNew && updated}</InfoCardView>}
        {page.cards
          .filter((card) => card !== summary)
          .map((card) => (
            <InfoCardView key={card.key} card={card} onAid={page.openAid} action={card.key === 'batteries' && toBatteries} />
          ))}
        {page.subDevices && <SubDevices source={page.subDevices} stationId={device.stationId} />}
      </ValuesPage>
      <BatteryCapacityNote {...page.capacity} />
      <CalibrationNote {...page.calibration} />
      <Confirm kind="notice" visible={parameters.isUnread} title={t('remind')} onCancel={parameters.closeNote}>
        {t('paramsController.emptyInfo')}
      </Confirm>
    </>
  );
}

const styles = StyleSheet.create({ above: { marginTop: 4, marginHorizontal: 20 }, inCard: { marginVertical: 6 } });
