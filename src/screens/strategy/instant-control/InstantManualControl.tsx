import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Page } from '../../../ui/look/Page';
import { SendSheet } from '../shared/SendSheet';
import { ValueRow } from '../shared/ValueRow';
import { spanText } from '../time-of-use/dayTime';
import { LowSocQuestion, PeriodFields } from '../time-of-use/PeriodFields';
import { InstantTimeRangePicker } from './InstantTimeRangePicker';
import { type InstantControlParams, useInstantControl } from './useInstantControl';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/overview/InstantManualControl': InstantControlParams | undefined;
  }
}

/** Overrules intelligent mode for a while: "charge now, for an hour". */
export default function InstantManualControl({ route }: ScreenProps<'/station/overview/InstantManualControl'>) {
  const { t } = useI18nFormat();
  const { source, form, time, sheet, isReading, canSend, closeSendModal } = useInstantControl(route.params ?? {});
  const [isPicking, setPicking] = useState(false);
  const timeRow = <ValueRow title="start.time.frame" text={spanText(time.span, '24:00')} onPress={() => setPicking(true)} />;
  return (
    <>
      <Page
        source={source}
        hasFields
        footer={<Button title={t('base.affirm')} disabled={!canSend} loading={isReading} onPress={form.confirm} />}
      >
        {(view) => <PeriodFields view={view} timeRow={timeRow} onChange={form.change} />}
      </Page>
      <InstantTimeRangePicker {...time} visible={isPicking} onClose={() => setPicking(false)} />
      <LowSocQuestion {...form.question} />
      <SendSheet {...sheet} onClose={closeSendModal} />
    </>
  );
}
