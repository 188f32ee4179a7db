/*
 * Holds the two notices that rows of a battery can open, one on its capacity and one on the
 * calibration of its SOC. Neither keeps state: the caller says whether a notice is visible and is
 * told when to close it. In the classic look they have a title, in the new one none.
 */
import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import type { useBatCapModal } from './useBatCapModal';

/**
 * Takes what `useBatCapModal` returns as its props, so a renamed member there has to be renamed
 * here too. The import is of the type alone and loads nothing at run time.
 */
export function BatteryCapacityNote({ showModal, handleCloseModal, handleGoToEdit }: ReturnType<typeof useBatCapModal>) {
  const { t } = useI18nFormat();
  const title = useLook() === 'classic' ? t('remind') : undefined;
  return (
    <Confirm kind="notice" visible={showModal} title={title} onCancel={handleCloseModal}>
      <View style={styles.content}>
        <Text kind="label">{t('realtime.batcap_instruction')}</Text>
        <Text color="accent" accessibilityRole="link" onPress={handleGoToEdit}>{`${t('manualCorrection')} >`}</Text>
      </View>
    </Confirm>
  );
}

export function CalibrationNote({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { t } = useI18nFormat();
  const title = useLook() === 'classic' ? t('SOC.Calibrating') : undefined;
  return (
    <Confirm kind="notice" visible={visible} title={title} onCancel={onClose}>
      {t('SOC.Calibrating.Tips')}
    </Confirm>
  );
}

const styles = StyleSheet.create({ content: { gap: 12 } });
