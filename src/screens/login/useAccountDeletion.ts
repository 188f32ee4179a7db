/*
 * Deletion runs in two stages held in `step`: `prove` has the cloud check the password and moves
 * from 0 to 1, then `remove` hands over the mailed code, clears what the device remembers and ends
 * the session. `sendCode` only reports whether a mail is on its way and leaves `step` alone. Both
 * cloud calls share one `run`, so `isBusy` covers either.
 */
import { useEffect, useState } from 'react';
import { passwordFormat } from '../../base/passwordFormat';
import type { ScreenProps } from '../../base/routes';
import { asRecord, StorageUtils, userAccount, userPwd } from '../../base/storage';
import type { UserDetail } from '../../base/types';
import { AccountApi } from '../../core/cloud/accountApi';
import { useBusy } from '../../core/hooks/useBusy';
import { endSession } from '../../core/session/endSession';
import { changeAccounts, withoutAccount } from '../../core/session/rememberedAccounts';
import { sendMailCode } from './shared/mailCode';

declare module '../../base/routes' {
  interface RouteParams {
    '/setting/mine/logoff': { account?: string } | undefined;
  }
}

export type AccountDeletionProps = ScreenProps<'/setting/mine/logoff'>;

/** A user deletes the own account: first the password, then a mailed code. */
export function useAccountDeletion({ route }: AccountDeletionProps) {
  const [account, setAccount] = useState(route.params?.account ?? '');
  const [step, setStep] = useState<0 | 1>(0);
  const [isBusy, run] = useBusy();

  useEffect(() => {
    // A stored user detail wins over the account from the route; without one the route's value, or
    // an empty string, stays.
    StorageUtils.get('userDetail').then((stored) => {
      const { account: own } = asRecord<UserDetail>(stored) ?? {};
      if (own) setAccount(own);
    });
  }, []);

  /** Neither the account nor its password is offered on the sign-in page again. */
  const forget = () =>
    Promise.all([StorageUtils.remove(userAccount), StorageUtils.remove(userPwd), changeAccounts(withoutAccount(account))]);

  return {
    account,
    step,
    isBusy,
    sendCode: () => sendMailCode(account, 'UNREGISTER_USER'),
    prove: (password: string) =>
      run(async () => {
        await AccountApi.validOldAccount({ pwd: passwordFormat(password) });
        setStep(1);
      }),
    remove: (mailCode: string) =>
      run(async () => {
        await AccountApi.deleteAccount({ mailCode });
        // Reached only after the cloud has deleted the account, so a refused code keeps the
        // remembered entries and the session. `finally` ends the session even when clearing the
        // storage fails.
        await forget().finally(endSession);
      }),
  };
}
