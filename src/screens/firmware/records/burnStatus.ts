import { cloudTime } from '../../../base/cloudTime';
import { getUTCOffsetFull } from '../../../base/utcOffset';
import type { BurnInfo, BurnStatus } from '../../../core/cloud/firmwareApi';

export const INDIGO = '#676CC4';

export const burnStatuses: Record<BurnStatus, { label: string; color: string; tint: string }> = {
  BURN_INIT: { label: 'upgrade.wait', color: '#DA914E', tint: '#F9EFE4' },
  BURNING: { label: 'upgrade.ing', color: INDIGO, tint: 'rgba(103, 108, 196, 0.15)' },
  BURN_SUCCESS: { label: 'successText', color: '#61AC62', tint: 'rgba(97, 172, 98, 0.15)' },
  BURN_FAILED: { label: 'directConnection.basicParams.failed', color: '#DA4E51', tint: 'rgba(218, 78, 81, 0.15)' },
};

/** The cloud writes these times in the phone's zone. */
export const taskTime = (time: string | null | undefined) => (time === '--' ? '' : cloudTime(time, getUTCOffsetFull()));

export const percentOf = ({ progress }: BurnInfo) => Math.min(Math.max(Number(progress) || 0, 0), 100);
