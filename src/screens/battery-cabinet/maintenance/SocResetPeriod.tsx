import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import type { SendOptions } from '../../../device/send/types';
import { useI18nFormat } from '../../../i18n';
import { CustomRadioGroup } from '../../../ui/forms/newui/CustomRadioGroup';
import { useOnChange } from '../../../ui/forms/useOnChange';
import { Button } from '../../../ui/look/Button';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { ChoiceCard } from '../../strategy/shared/ChoiceCard';
import { SendSheet } from '../../strategy/shared/SendSheet';
import { useSheet } from '../../strategy/shared/useSheet';
import { socTypeList } from './rules';
import { useWriteGuard } from './useWriteGuard';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/socAdjustment': { sn: string; option?: string; isShare?: boolean };
  }
}

/** How often the battery's SOC is calibrated. The cloud keeps that, not the device. */
export default function SocResetPeriod({ route }: ScreenProps<'/screens/paramsController/socAdjustment'>) {
  const { t } = useI18nFormat();
  const { sn = '', option, isShare } = route.params ?? {};
  const isNew = useLook() === 'new';
  const guard = useWriteGuard(isShare);
  const sheet = useSheet<SendOptions>();
  const [picked, pick] = useState<string>();
  useOnChange(option, () => pick(undefined));
  const period = socTypeList.find(({ value }) => value === (picked ?? option));
  const options = socTypeList.map(({ value, label }) => ({ value, label: t(label) }));
  const send = () => {
    if (!period) return;
    const item = { title: 'device.socReset', settingCode: 'SOC_RESET', value: period.value, valueName: t(period.label) };
    sheet.open({ requestSN: sn, isSocReset: true, settingList: [item] });
  };
  return (
    <Page footer={<Button title={t('base.affirm')} disabled={isShare || !period} onPress={() => guard(send)} />}>
      {isNew ? (
        <CustomRadioGroup
          refreshable={false}
          options={options}
          value={period?.value}
          onValueChange={(value) => pick(value)}
          contentContainerStyle={styles.rows}
        />
      ) : (
        options.map(({ value, label }) => (
          <ChoiceCard key={value} title={label} isTinted isSelected={value === period?.value} onSelect={() => pick(value)} />
        ))
      )}
      <SendSheet isOpen={sheet.isOpen} content={sheet.content} onClose={sheet.close} />
    </Page>
  );
}

const styles = StyleSheet.create({ rows: { paddingTop: 20 } });
