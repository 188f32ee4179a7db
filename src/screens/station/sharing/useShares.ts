import { useState } from 'react';
import { OwnerStationApi } from '../../../core/cloud/stationApi';
import type { StationShareRecord } from '../../../core/cloud/stationRecords';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { isEmail } from '../../../device/identity/validators';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { useUser } from '../useUser';

/** Who else is involved with a station: the owner of one that is shared with the user, else its visitors. */
export function useShares(stationId: string | undefined, isShared: boolean) {
  const shares = useAnswer(!!stationId && { stationId, isShared }, {
    async load(about) {
      const query = about.isShared ? OwnerStationApi.queryStationSharesMain : OwnerStationApi.queryStationSharesSub;
      return (await query({ stationId: about.stationId })) ?? [];
    },
  });
  const [isRemoving, run] = useBusy();
  const remove = ({ toUserId, fromUserId }: StationShareRecord, onRemoved: () => void) =>
    run(async () => {
      if (!stationId) return;
      const end = isShared ? OwnerStationApi.giveUpShare : OwnerStationApi.deleteStationShare;
      await end({ stationId, toUserId: toUserId ?? '', fromUserId: fromUserId ?? '' });
      onRemoved();
    });
  return { shares, remove, isRemoving };
}

const isOwn = (email: string, account: string) => email.toUpperCase() === account.toUpperCase();

/** The dialog in which a visitor is added by e-mail address. `keepsText`: after a failure it opens again with what was typed. */
export function useInvitation(stationId: string | undefined, onShared: () => void, keepsText = false) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const { account, userId } = useUser();
  const [isOpen, setOpen] = useState(false);
  const [email, setEmail] = useState('');
  const [error, setError] = useState('');
  const [isSending, run] = useBusy();

  const close = () => {
    setOpen(false);
    setEmail('');
    setError('');
  };
  const send = () => {
    if (!isEmail(email)) return setError('stationShare.errorEmail');
    if (isOwn(email, account)) return setError('share.cannotShareWithYourself');
    run(
      async () => {
        if (!stationId) return;
        await OwnerStationApi.insertStationShare({ stationId, email, fromUserId: userId });
        close();
        onShared();
        toast(t('shareSuccess'), 'success');
      },
      keepsText ? () => setOpen(false) : close,
    );
  };
  const type = (text: string) => {
    setEmail(text);
    if (!isOwn(text, account)) setError('');
  };
  return { isOpen, email, error: error && t(error), isSending, open: () => setOpen(true), close, type, send };
}

export type Invitation = ReturnType<typeof useInvitation>;
