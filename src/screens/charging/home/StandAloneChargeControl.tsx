/*
 * Controls a charger that works on its own: it shows and edits the operating power and offers
 * start or stop. The state comes from the polled charger, but the power is a setting of the master
 * inverter, read through a second device hook. An edit passes from the dialog's entry through
 * validation to the send sheet, and closing that sheet reads the setting back. Start and stop go
 * straight to the shared actions.
 */
import { useState } from 'react';
import { Pressable, TextInput, View } from 'react-native';
import { decimalFormatter } from '../../../base/numbers';
import { isGiven } from '../../../base/values';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { FailedLine } from '../../../ui/look/Empty';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { CloudSendSheet } from '../../params/shared/CloudSendSheet';
import { isSlave } from '../../params/shared/cloudPage';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import type { Sending } from '../../params/shared/useSendSteps';
import { ChargeButton } from '../chrome';
import { ChargeStatus } from '../model';
import type { ControlProps } from './controls';
import { powerItem, powerMessage } from './operatingPower';

/** A charger that runs without its inverter: the power that it then keeps, and start and stop without questions. */
export function StandAloneChargeControl({ charger, actions }: ControlProps) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const colors = useColors();
  const styles = useStyles();
  // The empty default lets the lookups below work before a first reply has come.
  const { masterSn, isLocked, value: reply = {} } = charger;
  const master = useCloudDevice({ sn: masterSn });
  // One state for both dialogs, so that help and edit can't be open together.
  const [dialog, setDialog] = useState<'help' | 'edit'>();
  const [entry, setEntry] = useState('');
  const [sending, setSending] = useState<Sending>();

  // With an unknown or missing status there is no row, and so neither button nor tip.
  const row = ChargeStatus[reply.chargerStatus ?? ''];
  const held = master.value?.values.chargeAloneRunPower;
  // Empty as long as the inverter's value isn't known; the card then shows "--" and the edit
  // dialog starts blank.
  const power = isGiven(held) ? decimalFormatter(held) : '';
  // A master that is known to be a slave rules editing out. While its values haven't arrived, or
  // when their read failed, that last test passes, so editing isn't held up by it.
  const canEdit = !!masterSn && !isLocked && reply.chargerStatus !== 'OFFLINE' && !(master.value && isSlave(master.value));
  // Judged anew at each render, against the latest reply as well as the entry. Any message
  // disables the confirm button.
  const message = powerMessage(entry, reply);
  const title = t('charging.operatePower');
  const close = () => setDialog(undefined);
  // The entry is filled from the held power at opening only. A value read later doesn't overwrite
  // what is being typed.
  const edit = () => {
    setEntry(power);
    setDialog('edit');
  };
  const send = () => {
    close();
    // The charger is polled while the dialog is open, so the right to edit can end in the meantime
    // and is tested again here. The dialog closes in either case, but nothing is sent if the test
    // fails.
    if (canEdit && !message) setSending({ sn: masterSn, settingList: [powerItem(entry)] });
  };
  // Runs when the sheet closes and isn't told how the sending went. Reading the inverter again
  // makes the card show what it really holds, not what was typed.
  const readBack = () => {
    setSending(undefined);
    master.readBack();
  };

  // The tip stands above the card in the classic look only; in the new look ChargerStatus already
  // shows it. Start asks for FAST_CHARGE, as there is no choice of charge type here. A locked
  // charger keeps its buttons, but disabled.
  return (
    <>
      {!isNew && (row?.showNowStart || row?.showNowStop) && <Text kind="label">{t('charging.IndependentOperateModeTip')}</Text>}
      <Card style={[styles.flush, isNew && !canEdit && styles.dimmed]} contentStyle={styles.row}>
        <Text style={styles.shrinks}>{title}</Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('base.tip')}
          hitSlop={12}
          onPress={() => setDialog('help')}
          style={styles.help}
        >
          <CustomIcon name="icon_app_help" size={20} color={colors.hint} />
        </Pressable>
        <Text kind="title" style={styles.keeps}>{`${power || '--'} kW`}</Text>
        <Pressable accessibilityRole="button" accessibilityLabel={t('base.edit')} hitSlop={12} disabled={!canEdit} onPress={edit}>
          <CustomIcon
            name={isNew ? 'icon_app_button_edit' : 'icon_app_edit-primary_18'}
            size={20}
            color={canEdit ? colors.accent : colors.hint}
          />
        </Pressable>
      </Card>
      {master.hasFailed && <FailedLine onRetry={master.refresh} />}
      {row?.showNowStart && (
        <ChargeButton title={t('charging.startCharging')} disabled={isLocked} onPress={() => actions.start('FAST_CHARGE')} />
      )}
      {row?.showNowStop && <ChargeButton title={t('charging.stopCharging')} disabled={isLocked} onPress={actions.stop} />}
      <Confirm kind="notice" visible={dialog === 'help'} title={title} onCancel={close}>
        {t('charging.EVC.presentPowerTip')}
      </Confirm>
      <Confirm
        visible={dialog === 'edit'}
        title={title}
        confirmText={t('base.affirm')}
        disabled={!!message}
        onConfirm={send}
        onCancel={close}
      >
        <View style={styles.form}>
          <View style={styles.box}>
            <TextInput
              accessibilityLabel={title}
              keyboardType="decimal-pad"
              value={entry}
              onChangeText={(text) => setEntry(decimalFormatter(text))}
              style={styles.input}
            />
            <Text kind="label">kW</Text>
          </View>
          {!!message && (
            <Text kind="hint" color="danger">
              {message}
            </Text>
          )}
          <Text kind="hint">{t('charging.EVC.presentPowerTip')}</Text>
        </View>
      </Confirm>
      <CloudSendSheet sending={sending} onClose={readBack} />
    </>
  );
}

const useStyles = lookStyles((colors) => ({
  flush: { margin: 0 },
  dimmed: { opacity: 0.4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  shrinks: { flexShrink: 1 },
  keeps: { flexShrink: 0 },
  help: { marginRight: 'auto' },
  form: { alignSelf: 'stretch', gap: 8 },
  box: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, borderRadius: 8, backgroundColor: colors.fill },
  input: { flex: 1, minWidth: 0, height: 44, fontSize: 16, color: colors.text },
}));
