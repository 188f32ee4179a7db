import { createContext, type ReactNode, useContext } from 'react';
import { useUITheme } from '../../core/session/pageStyle';

export type Look = 'classic' | 'new';

const LookContext = createContext<Look | undefined>(undefined);

/** True where the route has put its gradient behind the page, which must not be painted over. */
export const HasBackdrop = createContext(false);

/** The route provides the look of its page; a part that keeps one look everywhere provides its own. */
export const LookProvider = ({ look, children }: { look: Look; children: ReactNode }) => <LookContext value={look}>{children}</LookContext>;

/** The look that the user chose. A page opened from a direct connection is classic all the same. */
export function useUserLook(params?: object): Look {
  const { isNewUI } = useUITheme();
  return isNewUI && !(params as { isFromDirect?: boolean } | undefined)?.isFromDirect ? 'new' : 'classic';
}

/** The look of the page that this component is on; outside any page, the user's. */
export function useLook(): Look {
  const chosen = useUserLook();
  return useContext(LookContext) ?? chosen;
}
