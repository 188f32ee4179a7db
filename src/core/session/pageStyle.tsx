import { createContext, type ReactNode, useCallback, useContext, useMemo, useState } from 'react';
import * as storage from '../../platform/storage';
import { useAppSelector } from '../store';
import { isOwner } from '../store/app';

export type HomeStyle = 'residence' | 'classic';

export type StoredPageStyle = {
  /** The user chose the new look. Only owners get it: ask `useUITheme`. */
  useNewUI: boolean;
  /** How the new overview looks. */
  homeStyle: HomeStyle;
};

export type PageStyle = StoredPageStyle & {
  /** Both settle once the choice is stored, and never reject. */
  setUseNewUI: (value: boolean) => Promise<void>;
  setHomeStyle: (value: HomeStyle) => Promise<void>;
};

export const PageStyleContext = createContext<PageStyle>({
  useNewUI: false,
  setUseNewUI: async () => {},
  homeStyle: 'residence',
  setHomeStyle: async () => {},
});

/** The look that the user chose earlier. Both keys hold plain text. */
export async function readPageStyle(): Promise<StoredPageStyle> {
  const [newUI, home] = await Promise.all([storage.getItem('useNewUI'), storage.getItem('homeStyle')]).catch((error) => {
    console.log('The look is not known:', error);
    return [];
  });
  return { useNewUI: newUI === 'true', homeStyle: home === 'classic' ? home : 'residence' };
}

export function PageStyleProvider({ stored, children }: { stored: StoredPageStyle; children: ReactNode }) {
  const [useNewUI, showNewUI] = useState(stored.useNewUI);
  const [homeStyle, showHomeStyle] = useState(stored.homeStyle);

  const setUseNewUI = useCallback(async (value: boolean) => {
    showNewUI(value);
    await storage.setItem('useNewUI', String(value));
  }, []);
  const setHomeStyle = useCallback(async (value: HomeStyle) => {
    await storage.setItem('homeStyle', value);
    showHomeStyle(value);
  }, []);

  const style = useMemo(() => ({ useNewUI, setUseNewUI, homeStyle, setHomeStyle }), [useNewUI, setUseNewUI, homeStyle, setHomeStyle]);
  return <PageStyleContext value={style}>{children}</PageStyleContext>;
}

export const usePageStyle = () => useContext(PageStyleContext);

/** Whether this user sees the new look, and how to change the choice. What is drawn on a page asks `useLook`. */
export function useUITheme() {
  const { useNewUI, setUseNewUI } = usePageStyle();
  const owner = useAppSelector(({ app }) => isOwner(app));
  return {
    isNewUI: useNewUI && owner,
    toggleUI: (value = !useNewUI) => setUseNewUI(value),
  };
}
