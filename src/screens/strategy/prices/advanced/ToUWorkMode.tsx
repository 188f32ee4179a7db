import { useState } from 'react';
import type { Change, SettingContext } from '../../../../device/settings/types';
import { useI18nFormat } from '../../../../i18n';
import { SelectCommand } from '../../../params/shared/ChoiceCommands';
import { SettingItem } from '../../../params/shared/SettingItem';
import { SettingRow } from '../../../params/shared/SettingRow';
import { plainRow } from '../../shared/ValueRow';
import { type PeriodForm, periodView, withField } from '../../time-of-use/periodForm';
import { RowCard } from '../rows';
import type { Level } from './workModels';

const TITLES: Record<Level, string> = {
  highPriceWorkModel: 'AIMode.HighPrice',
  normalPriceWorkModel: 'AIMode.NormalPrice',
  lowPriceWorkModel: 'AIMode.LowPrice',
};

type Props = {
  level: Level;
  form: PeriodForm;
  storedMode: number | undefined;
  device: SettingContext;
  onChange: (form: PeriodForm) => void;
};

/** What the inverter does at one price level. Its fields stay unfolded while one of them is empty or wrong. */
export function ToUWorkMode({ level, form, storedMode, device, onChange }: Props) {
  const { t } = useI18nFormat();
  const [isOpen, setOpen] = useState(false);
  const { context, modeSetting, rows, content } = periodView(form, device, storedMode);
  const change = (code: string, change: Change) => {
    setOpen(true);
    onChange(withField(form, code, change));
  };
  return (
    <RowCard title={TITLES[level]}>
      <SelectCommand setting={modeSetting} context={context} placeholder={t('base.pleaseSelect')} onChange={change} />
      <SettingRow {...plainRow('setting.more')} onPress={() => setOpen(!isOpen)} />
      {(isOpen || !content) &&
        rows.map((row) => <SettingItem key={row.setting.key} {...row} required context={context} onChange={change} />)}
    </RowCard>
  );
}
