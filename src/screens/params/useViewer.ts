/*
 * Reads the user from the store; without one, `role` is an empty string.
 */
import { useAppSelector } from '../../core/store';

/** Who looks at the parameters. */
export function useViewer() {
  const user = useAppSelector(({ app }) => app.appUserInfo);
  return { isOwner: user?.userType === 'OWNER', role: user?.roleType ?? '', orgCode: user?.orgCode };
}
