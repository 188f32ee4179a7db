/*
 * Lays out the form of one period and the question about a low reserve. It keeps no state: the
 * values come in through the view, changes go out through onChange, and the caller decides when
 * the question is visible.
 */
import type { ReactNode } from 'react';
import type { Change } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { SelectCommand } from '../../params/shared/ChoiceCommands';
import { SettingItem } from '../../params/shared/SettingItem';
import { SettingRows } from '../../params/shared/SettingRow';
import type { PeriodView } from './periodForm';

/**
 * The time row comes ready made because the caller handles its press; the mode and the other
 * fields report through onChange with their code.
 */
type Props = { view: PeriodView; timeRow: ReactNode; onChange: (code: string, change: Change) => void };

/** Time, mode and the fields of that mode. In the new look the time has a card of its own. */
export function PeriodFields({ view: { context, modeSetting, rows }, timeRow, onChange }: Props) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  // The time row is placed exactly once, either in its own card or as the first row of the common
  // one.
  return (
    <>
      {isNew && (
        <Card hasRows>
          <SettingRows>{timeRow}</SettingRows>
        </Card>
      )}
      <Card hasRows>
        <SettingRows>
          {!isNew && timeRow}
          <SelectCommand setting={modeSetting} context={context} placeholder={t('base.pleaseSelect')} onChange={onChange} />
          {rows.map((row) => (
            <SettingItem key={row.setting.key} {...row} context={context} onChange={onChange} />
          ))}
        </SettingRows>
      </Card>
    </>
  );
}

/** Asked before a period may take the battery below its usual reserve. */
export function LowSocQuestion({ visible, onAnswer }: { visible: boolean; onAnswer: (isYes: boolean) => void }) {
  const { t } = useI18nFormat();
  // Both buttons only report the answer. The question stays open until the caller sets visible to
  // false.
  return (
    <Confirm visible={visible} title={t('base.tip')} onConfirm={() => onAnswer(true)} onCancel={() => onAnswer(false)}>
      {t('RelaxMinSocTips')}
    </Confirm>
  );
}
