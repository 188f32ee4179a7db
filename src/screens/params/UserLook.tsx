import type { ReactNode } from 'react';
import { LookProvider, useUserLook } from '../../ui/look/look';

/** The user's own look, also on a page that was opened from a direct connection. */
export const UserLook = ({ children }: { children: ReactNode }) => <LookProvider look={useUserLook()}>{children}</LookProvider>;
