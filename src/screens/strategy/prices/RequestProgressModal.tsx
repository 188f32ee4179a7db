/*
 * Shows the state of one push as a sheet: sending, done or failed. The caller owns the push; the
 * sheet reads its flags and closes it. Both looks share the same timer, error text and close step,
 * and differ in what they draw.
 */
import { useEffect, useState } from 'react';
import { useI18nFormat } from '../../../i18n';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { useLook } from '../../../ui/look/look';
import { ClassicSheet } from '../../../ui/send/ClassicSheet';
import { LoadingModal } from '../shared/LoadingModal';
import type { PlanPush } from './usePlanPush';

const UNLOCK_AFTER = 60_000;

/** Both are keys of texts. The dark sheet has room for one: the more exact. */
type Content = { title: string; subTitle?: string };
type Props = { push: PlanPush; content?: Content; onClosed?: () => void };

/** What becomes of a push. One that takes long can be left after a minute. */
export function RequestProgressModal({ push, content = { title: 'AIMode.Strategy.Update' }, onClosed }: Props) {
  const { t } = useI18nFormat();
  const { isOpen, loading, succeeded } = push;
  const { title, subTitle } = content;
  const [isLate, setLate] = useState(false);
  const [isErrorRead, setErrorRead] = useState(false);
  // Runs whenever loading flips. A new push starts locked and with its error unread, and the
  // cleanup stops the old timer from marking a later push as late.
  useEffect(() => {
    setLate(false);
    if (!loading) return;
    setErrorRead(false);
    const timer = setTimeout(() => setLate(true), UNLOCK_AFTER);
    return () => clearTimeout(timer);
  }, [loading]);
  // A second press after closing does nothing, so onClosed runs once per opening.
  const close = () => {
    if (!isOpen) return;
    push.close();
    onClosed?.();
  };
  const errMsg = succeeded ? '' : push.errMsg || t('sendFail');

  if (useLook() === 'new')
    return (
      <LoadingModal
        noSendCommand
        visible={isOpen}
        loading={loading}
        isLate={isLate}
        errMsg={errMsg}
        content={t(subTitle ?? title)}
        close={close}
      />
    );
  // An error text exists while sending too, so the reminder waits for 'failed'.
  const mark = loading ? 'sending' : succeeded ? 'done' : 'failed';
  return (
    <ClassicSheet
      visible={isOpen}
      rows={[{ key: title, title: t(title), value: subTitle && t(subTitle), mark }]}
      totals=""
      isLocked={loading && !isLate}
      onConfirm={close}
    >
      <RemindModal
        visible={isOpen && mark === 'failed' && !isErrorRead}
        title={t('remind')}
        content={errMsg}
        onBackdropPress={() => setErrorRead(true)}
      />
    </ClassicSheet>
  );
}
