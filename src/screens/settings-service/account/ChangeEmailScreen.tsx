import { useState } from 'react';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity } from '../../../theme/style';
import { useAccountRows } from '../../../ui/forms/classic/accountRows';
import type { FormItemOption } from '../../../ui/forms/rules/types';
import { StepProgress } from '../../../ui/newui/StepProgress';
import { AccountFormPage } from './AccountFormPage';
import { EmailChangeHead } from './EmailChangeHead';
import { repeatedEmailError } from './emailRules';
import { type EmailValues, useEmailChange } from './useEmailChange';

export default function ChangeEmailScreen() {
  const { t } = useI18nFormat();
  const { email, step, isBusy, sendCode, submit } = useEmailChange();
  const [typed, setTyped] = useState<EmailValues>({ code: '', newMail: '', newMailRepeat: '' });
  const row = useAccountRows();
  const placeholder = t('login.emailPlaceholder');

  const rows: FormItemOption[] =
    step === 0
      ? [{ key: 'email', title: t('login.email'), type: 'text', isShown: true, readOnly: true }, row.code('code', sendCode)]
      : [
          { ...row.email('newMail', 'login.newEmail'), placeholder },
          {
            ...row.email('newMailRepeat', 'login.newEmailAgain'),
            placeholder,
            verify(text) {
              const error = repeatedEmailError(text, typed.newMail);
              return error && t(error);
            },
          },
        ];

  return (
    <AccountFormPage
      rows={rows}
      value={{ ...typed, email }}
      onChange={setTyped}
      before={<EmailChangeHead step={step} />}
      aboveButton={
        <StepProgress
          steps={[0, 1]}
          activeStep={step}
          dotSize={[28, 3]}
          activeColor={AppTheme.buttonColor}
          inactiveColor={getColorWithOpacity(AppTheme.buttonColor, 0.2)}
        />
      }
      buttonText={t(step === 0 ? 'base.next' : 'base.finish')}
      isBusy={isBusy}
      onSubmit={submit}
    />
  );
}
