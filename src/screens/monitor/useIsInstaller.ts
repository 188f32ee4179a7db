import { useAppSelector } from '../../core/store';

/** Somebody who works in an installer's organisation: no owner, visitor or demo account. */
export const useIsInstaller = () =>
  useAppSelector(({ app }) => ['SUPER_ADMIN', 'ADMIN', 'ORDINARY'].includes(app.appUserInfo?.roleType ?? ''));
