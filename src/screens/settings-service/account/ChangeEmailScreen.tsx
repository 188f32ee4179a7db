/*
 * Changes the account's address in one form with two steps. The hook holds the step and talks to
 * the server; this screen holds what is typed and swaps the fields when the step moves from 0 to
 * 1. The same submit serves both steps, as the hook knows which one is due.
 */
import { useState } from 'react';
import { codeField, emailField } from '../../../ui/look/accountFields';
import { Form } from '../../../ui/look/Form';
import type { Field } from '../../../ui/look/field';
import { useLook } from '../../../ui/look/look';
import { Steps } from '../../../ui/look/Steps';
import { EmailChangeHead } from './EmailChangeHead';
import { repeatedEmailError } from './emailRules';
import { type EmailValues, useEmailChange } from './useEmailChange';

export default function ChangeEmailScreen() {
  const isNew = useLook() === 'new';
  const { email, step, isBusy, sendCode, submit } = useEmailChange();
  // The typed values outlive the change of step, because the form's state sits here and not in the
  // fields.
  const [typed, setTyped] = useState<EmailValues>({});

  // The present address is locked and optional: it is shown for information, and the user has only
  // the code to enter in step 0.
  const fields: Field<keyof EmailValues | 'email'>[] =
    step === 0
      ? [{ key: 'email', title: 'login.email', type: 'email', isLocked: true, isOptional: true }, codeField('code', sendCode)]
      : [
          { ...emailField('newMail', 'login.newEmail'), placeholder: 'login.emailPlaceholder' },
          {
            key: 'newMailRepeat',
            title: 'login.newEmailAgain',
            placeholder: isNew ? undefined : 'login.emailPlaceholder',
            type: 'email',
            autoComplete: 'username',
            // The check needs the other field too, so it compares with the form's current newMail.
            check: (text, { newMail }) => repeatedEmailError(text, newMail as string),
          },
        ];

  // The address is spread last, so the one from the store wins over any email among the typed
  // values.
  return (
    <Form
      kind="account"
      fields={fields}
      values={{ ...typed, email }}
      onChange={setTyped}
      above={<EmailChangeHead step={step} />}
      aboveButton={<Steps step={step} />}
      submitText={step === 0 ? 'base.next' : 'base.finish'}
      isBusy={isBusy}
      onSubmit={submit}
    />
  );
}
