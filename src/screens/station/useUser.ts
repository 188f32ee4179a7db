import { useAppSelector } from '../../core/store';

/** What the station pages need to know of the signed-in user. */
export function useUser() {
  const user = useAppSelector(({ app }) => app.appUserInfo);
  return {
    userId: String(user?.userId ?? ''),
    account: user?.account ?? '',
    userType: user?.userType,
    roleType: user?.roleType,
    isOwner: user?.userType === 'OWNER',
    isInstaller: user?.userType === 'DISTRIBUTOR' || user?.userType === 'PLANT',
  };
}
