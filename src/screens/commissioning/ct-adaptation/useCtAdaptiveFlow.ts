import { useEffect, useState } from 'react';
import { CommissioningTestApi } from '../../../core/cloud/commissioningApi';
import { failureOf, failureText } from '../../../core/cloud/failure';
import { useRefusal } from '../../../core/session/rights';
import { hasCTAdaptive } from '../../../device/settings/features';
import { i18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import { useRun } from '../useRun';
import {
  buildCtAdaptPlaybackPlan,
  CT_ADAPT_L1_LOADING_ITEM,
  normalizeCtAdaptBody,
  type PlaybackLine,
  parseCtAdaptFailure,
  playbackAt,
} from './playback';

type Flow = { step: 'idle' | 'success' } | { step: 'running'; progress: number; items: PlaybackLine[] } | { step: 'failed'; text: string };

/** A percent takes at least 100 ms. */
const FRAME_MS = 100;

export function useCtAdaptiveFlow(params: { sn?: string; isShare?: boolean; status?: string }) {
  const toast = useToast();
  const refusal = useRefusal(params.isShare);
  const device = useCloudDevice(params);
  const run = useRun(device.sn);
  const [flow, setFlow] = useState<Flow>({ step: 'idle' });
  useEffect(() => {
    if (refusal) toast(i18nFormat(refusal));
  }, [refusal, toast]);

  const disabled = !!refusal || params.status === 'OFFLINE' || !device.sn;
  const startAdaptation = () => {
    if (disabled || run.isRunning() || device.isWaiting) return;
    // A device that could not be read is not therefore an unfit one.
    if (!device.value) return void device.refresh();
    if (!hasCTAdaptive(device.value)) return toast(i18nFormat('ctAdaptive.deviceNotCompatible'));
    setFlow({ step: 'running', progress: 0, items: [CT_ADAPT_L1_LOADING_ITEM] });
    run.start(
      async (clock) => {
        const result = normalizeCtAdaptBody(await clock.wait(CommissioningTestApi.getCtAdaptiveCheck(device.sn)));
        const textKey = parseCtAdaptFailure(result);
        if (textKey) return setFlow({ step: 'failed', text: i18nFormat(textKey) });
        const plan = buildCtAdaptPlaybackPlan(result);
        for (let ms = 0; !playbackAt(plan, ms).isDone; ms += FRAME_MS) {
          setFlow({ step: 'running', ...playbackAt(plan, ms) });
          await clock.sleep(FRAME_MS);
        }
        setFlow({ step: 'success' });
      },
      (error) => {
        // Without an answer it may have been done.
        const isLost = failureOf(error).failure === 'closed';
        setFlow({ step: 'failed', text: (isLost && failureText(error)) || i18nFormat('directConnection.basicParams.failed') });
      },
    );
  };
  return { flow, disabled, isReading: device.isWaiting || device.isRefreshing, startAdaptation };
}
