import { useState } from 'react';
import { Keyboard } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { directConnect } from '../../../device/link/connection';
import type { ChargePeriod } from '../../../device/settings/chargePeriods';
import { timeText } from '../../../device/settings/timeGroupModel';
import { timeToRegister } from '../../../device/settings/timeGroups';
import type { Change, Changes } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { DateTimePicker } from '../../../ui/forms/classic/DateTimePicker';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Empty } from '../../../ui/look/Empty';
import { Page } from '../../../ui/look/Page';
import { DirectSendModal } from '../../../ui/send/DirectSendModal';
import { SelectCommand } from '../../params/shared/ChoiceCommands';
import { SettingNumberItem } from '../../params/shared/InputCommand';
import { type RowProps, SettingRow, SettingRows } from '../../params/shared/SettingRow';
import { tellError } from '../tellError';
import { notePeriods, periodForm, periodRows } from './periodForm';

declare module '../../../base/routes' {
  interface RouteParams {
    /** The period to edit, and all six with their switches as the list shows them. */
    'directConnection/chargeManager/edit': { item?: ChargePeriod; options?: ChargePeriod[] };
  }
}

export default function ChargeManagerEdit({ navigation, route }: ScreenProps<'directConnection/chargeManager/edit'>) {
  const { item, options = [] } = route.params ?? {};
  if (!item) return <Empty />;
  return <PeriodEditor key={JSON.stringify(item)} read={item} periods={options} onWritten={navigation.goBack} />;
}

function PeriodEditor({ read, periods, onWritten }: { read: ChargePeriod; periods: ChargePeriod[]; onWritten: () => void }) {
  const { t } = useI18nFormat();
  const [changes, setChanges] = useState<Changes>({});
  const [isSending, setSending] = useState(false);
  const form = periodForm(directConnect.sn, read, changes);
  const row = {
    context: form.context,
    required: true,
    onChange: (code: string, change: Change) => setChanges((before) => ({ ...before, [code]: change })),
  };
  const confirm = () => {
    const refusal = form.refusalAmong(periods);
    if (refusal) tellError(refusal);
    else setSending(true);
  };
  return (
    <Page hasFields footer={<Button title={t('base.affirm')} disabled={!form.canSend} onPress={confirm} />}>
      <Card hasRows>
        <SettingRows>
          <SelectCommand {...row} setting={periodRows.chargeType} />
          {form.charges && <SelectCommand {...row} setting={periodRows.chargeModeType} />}
          <SettingNumberItem {...row} setting={periodRows.chargePowerLimit} message={form.messages.chargePowerLimit} />
          <TimeRow {...row} setting={periodRows.start} word={form.period.words.start} />
          <TimeRow {...row} setting={periodRows.end} word={form.period.words.end} message={form.messages.end} />
        </SettingRows>
      </Card>
      <DirectSendModal
        isEconomicTimeGroup
        visible={isSending}
        settingList={form.settingList}
        aloneList={form.aloneList}
        close={(result) => {
          notePeriods(result);
          setSending(false);
          if (result.failedKeyList.length === 0) onWritten();
        }}
      />
    </Page>
  );
}

function TimeRow({ word, onChange, ...row }: RowProps & { word: number | null; message?: string }) {
  const [isOpen, setOpen] = useState(false);
  const text = timeText(word);
  const open = () => {
    Keyboard.dismiss();
    setOpen(true);
  };
  return (
    <>
      <SettingRow {...row} text={text} onPress={open} />
      <DateTimePicker
        visible={isOpen}
        format="HH:mm"
        defaultTime={text === '--:--' ? '00:00' : text}
        confirm={({ value }) => onChange(row.setting.key, { value: timeToRegister(value.join(':')), valueName: value.join(':') })}
        onBackdropPress={() => setOpen(false)}
      />
    </>
  );
}
