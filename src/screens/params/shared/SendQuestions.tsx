/*
 * Shows the step at which a send is waiting: a refusal to be read, a question to be agreed to, or
 * the password dialog. The steps object decides which one is open, and every answer goes back
 * through its `agree` or `end`.
 */
import { useState } from 'react';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { ParamPasswordModal } from './ParamPasswordModal';
import { PASSWORD_STEP, type SendSteps } from './useSendSteps';

const RESTART_QUESTION = 'directConnection.powerControl.customACPowerTip';

/** The dialogs of `useSendSteps` that come before the sheet. */
export function SendQuestions({ steps: { sn, refusal, question, agree, end } }: { steps: SendSteps }) {
  const { t } = useI18nFormat();
  const look = useLook();
  // The password step arrives in the same field as the questions but has a dialog of its own, so
  // it must not open the confirm dialog.
  const isQuestion = !!question && question !== PASSWORD_STEP;
  // The text stays while the dialog fades out.
  const [asked, setAsked] = useState({ question: '', sn });
  // Setting state while rendering makes React render again at once; the comparison ends that after
  // one pass, as `asked` then matches.
  if (isQuestion && (asked.question !== question || asked.sn !== sn)) setAsked({ question, sn });
  const restarts = asked.question === RESTART_QUESTION;
  return (
    <>
      <Confirm
        kind="notice"
        visible={!!refusal}
        title={look === 'new' ? undefined : t('base.tip')}
        confirmText={t('confirm')}
        onCancel={end}
      >
        {t(refusal)}
      </Confirm>
      <Confirm
        key={asked.question}
        visible={isQuestion}
        kind={restarts ? 'delete' : 'question'}
        title={t('base.tip')}
        about={asked.sn}
        confirmText={restarts ? t('base.restart.now') : undefined}
        onConfirm={agree}
        onCancel={end}
      >
        {t(asked.question)}
      </Confirm>
      {question === PASSWORD_STEP && <ParamPasswordModal onSuccess={agree} onCancel={end} />}
    </>
  );
}
