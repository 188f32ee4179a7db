/*
 * Runs the two-step change of address on the NewAccountForm page. The state of the change lives in
 * useEmailChange, while the form keeps the typed values and hands them to submit. When step turns
 * to 1, the fields, the head, the progress and the button's text change together.
 */
import { useMemo } from 'react';
import { codeField, emailField, withGap } from '../../../ui/forms/newui/accountFields';
import type { FormFieldOption } from '../../../ui/forms/rules/types';
import { NewUIStepProgress } from '../../../ui/newui/StepProgress';
import { EmailChangeHead } from './EmailChangeHead';
import { repeatedEmailError } from './emailRules';
import { NewAccountForm } from './NewAccountForm';
import { useEmailChange } from './useEmailChange';

export default function ChangeEmailScreen() {
  const { email, step, isBusy, sendCode, submit } = useEmailChange();
  // The memo hands the form the same object on each render until the address itself changes, so
  // typing or a new step brings no new initial values.
  const initialValues = useMemo(() => ({ email }), [email]);

  // Step 0 shows the present address read-only above the code. Step 1 asks for the new one twice,
  // and its custom rule compares the repeat with newMail.
  const fields: FormFieldOption[] =
    step === 0
      ? [
          withGap({ key: 'email', type: 'email', placeholder: 'login.email', readOnly: true, disabled: true, allowClear: false }),
          codeField('code', sendCode),
        ]
      : [
          emailField('newMail', 'login.emailPlaceholder'),
          {
            ...emailField('newMailRepeat', 'login.newEmailAgain'),
            rules: [{ custom: (text, { newMail }) => repeatedEmailError(text as string, newMail as string) }],
          },
        ];

  return (
    <NewAccountForm
      fields={fields}
      initialValues={initialValues}
      loading={isBusy}
      submitText={step === 0 ? 'base.next' : 'base.finish'}
      onSubmit={submit}
      renderBeforForm={<EmailChangeHead step={step} />}
      renderBeforeSubmit={<NewUIStepProgress steps={[0, 1]} activeStep={step} />}
    />
  );
}
