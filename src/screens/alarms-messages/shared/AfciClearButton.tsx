import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AlarmRecord } from '../../../core/cloud/alarmApi';
import { useIsOwner, useMayControl } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { TButton } from '../../../ui/classic/TButton';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { SendModal } from '../../../ui/send/SendModal';
import { SendModalNew } from '../../../ui/send/SendModalNew';
import { useDeviceFacts } from '../../device/shared/useDeviceFacts';

type Props = { item?: AlarmRecord; isDetail?: boolean; isParams?: boolean; disabled?: boolean };

const command = [{ title: 'afci.clear', settingCode: 'AFCIClear', settingAddress: '21301', value: 1, valueName: '', hideValueArea: true }];

const sizes = {
  classic: { list: { height: 28, borderRadius: 15 }, detail: { height: 44, borderRadius: 8 }, params: { height: 24, borderRadius: 4 } },
  new: { list: { height: 28, borderRadius: 20 }, detail: { height: 30, borderRadius: 8 }, params: { height: 24, borderRadius: 4 } },
};

export const isOpenArcFault = ({ alarmId, alarmStatusType }: AlarmRecord) => alarmId === 'E030' && alarmStatusType === 'notRepaired';

/** Clears an arc fault on the device, after a question. */
export function AfciClearButton({ item = {}, isDetail = false, isParams = false, disabled = false }: Props) {
  const { t } = useI18nFormat();
  const look = useLook();
  const isOwner = useIsOwner();
  // The alarm does not say whether its station is shared. A device's own page does.
  const asks = isOwner && !isParams && isOpenArcFault(item);
  const { isShare, answer: facts } = useDeviceFacts(asks ? item.deviceSN : undefined, item.stationId);
  const mayControl = useMayControl() && !(asks && isShare && !facts.hasFailed);
  // The serial number is taken at the press: a list may give this row another alarm meanwhile.
  const [step, setStep] = useState<{ sn: string; isSending?: boolean }>();
  if (!step && !isParams && !isOpenArcFault(item)) return null;

  const { height, borderRadius } = sizes[look][isParams ? 'params' : isDetail ? 'detail' : 'list'];
  const isOff = disabled || !mayControl || !item.deviceSN;
  const isNew = look === 'new';
  const Sheet = isNew ? SendModalNew : SendModal;
  const end = () => setStep(undefined);
  return (
    <View style={[!isDetail && styles.right, !isDetail && !isParams && styles.below]}>
      <TButton
        title={t('base.clearTxt')}
        height={height}
        disabled={isOff}
        onPress={() => (facts.hasFailed ? facts.ask() : setStep({ sn: item.deviceSN ?? '' }))}
        buttonStyle={[styles.button, { borderRadius }, isNew && styles.dark]}
        textStyle={isNew ? styles.darkTitle : styles.title}
        {...(isNew && { disabledColor: AppTheme.newFillColor, disabledTitleStyle: AppTheme.newPlaceholderColor })}
      />
      <Confirm
        visible={!!step && !step.isSending}
        title={isNew ? undefined : t('remind')}
        onConfirm={() => setStep((now) => now && { ...now, isSending: true })}
        onCancel={end}
      >
        {t('afci.clearTip')}
      </Confirm>
      {step?.isSending && <Sheet visible settingList={command} requestSN={step.sn} close={end} />}
    </View>
  );
}

const styles = StyleSheet.create({
  right: { alignItems: 'flex-end' },
  below: { marginTop: 16 },
  button: { minWidth: 63, paddingHorizontal: 12 },
  title: { fontSize: 14 },
  dark: { backgroundColor: AppTheme.newFillColor },
  darkTitle: { fontSize: 12, color: AppTheme.newErrorTextColor },
});
