import { useCallback, useState } from 'react';
import type { Change, SettingContext } from '../../../device/settings/types';
import type { Span } from './dayTime';
import { type PeriodForm, periodView, withField } from './periodForm';
import { dischargesLow, type ToUPeriodItem } from './plan';

type Options = {
  device: SettingContext | undefined;
  opening: PeriodForm;
  span: Span | undefined;
  /** Gets the complete period, once the user has agreed to what it does. */
  save: (period: ToUPeriodItem) => void;
};

/** One period while it is edited, for a plan or for instant control. */
export function usePeriodForm({ device, opening, span, save }: Options) {
  const [form, setForm] = useState(opening);
  const [isAsking, setAsking] = useState(false);
  const view = device && periodView(form, device, opening.toUWorkMode);
  const period = view?.content && span && { start: span.start, end: span.end, ...view.content };
  return {
    view,
    period,
    change: useCallback((code: string, change: Change) => setForm((now) => withField(now, code, change)), []),
    confirm() {
      if (!period || !device) return;
      if (dischargesLow(period, device.sn)) setAsking(true);
      else save(period);
    },
    question: {
      visible: isAsking,
      onAnswer(isYes: boolean) {
        setAsking(false);
        if (isYes && period) save(period);
      },
    },
  };
}
