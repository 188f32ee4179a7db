import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Page } from '../../../ui/look/Page';
import type { SendOptions } from '../../../ui/send/types';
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
  const guard = useWriteGuard(isShare);
  const sheet = useSheet<SendOptions>();
  const [picked, pick] = useState<string>();
  const period = socTypeList.find(({ value }) => value === (picked ?? option));
  const send = () => {
    if (!period) return;
    const item = { title: 'device.socReset', settingCode: 'SOC_RESET', value: period.value, valueName: t(period.label) };
    sheet.open({ requestSN: sn, isSocReset: true, settingList: [item] });
  };
  return (
    <Page footer={<Button title={t('base.affirm')} disabled={isShare || !period} onPress={() => guard(send)} />}>
      {socTypeList.map((one) => (
        <ChoiceCard key={one.value} title={t(one.label)} isTinted isSelected={one === period} onSelect={() => pick(one.value)} />
      ))}
      <SendSheet isOpen={sheet.isOpen} content={sheet.content} onClose={sheet.close} />
    </Page>
  );
}
