import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo, useState } from 'react';
import * as storage from '../platform/storage';
import { useAppSelector } from './store';
import { isOwner } from './store/app';

export type HomeStyle = 'residence' | 'classic';

export type PageStyle = {
  /** The user chose the new look. Only owners get it: ask `useUITheme`. */
  useNewUI: boolean;
  setUseNewUI: (value: boolean) => void;
  /** How the new overview looks. */
  homeStyle: HomeStyle;
  setHomeStyle: (value: HomeStyle) => void;
};

export const PageStyleContext = createContext<PageStyle>({
  useNewUI: false,
  setUseNewUI: () => {},
  homeStyle: 'residence',
  setHomeStyle: () => {},
});

export function PageStyleProvider({ children }: { children: ReactNode }) {
  const [useNewUI, showNewUI] = useState(false);
  const [homeStyle, showHomeStyle] = useState<HomeStyle>('residence');

  useEffect(() => {
    // Both keys hold plain text.
    Promise.all([storage.getItem('useNewUI'), storage.getItem('homeStyle')]).then(
      ([newUI, home]) => {
        if (newUI !== null) showNewUI(newUI === 'true');
        if (home === 'residence' || home === 'classic') showHomeStyle(home);
      },
      (error) => console.log('The look stays as it is:', error),
    );
  }, []);

  const setUseNewUI = useCallback((value: boolean) => {
    showNewUI(value);
    storage.setItem('useNewUI', String(value)).catch((error) => console.log('The look is not remembered:', error));
  }, []);
  const setHomeStyle = useCallback((value: HomeStyle) => {
    storage.setItem('homeStyle', value).then(
      () => showHomeStyle(value),
      (error) => console.log('The home style stays as it is:', error),
    );
  }, []);

  const style = useMemo(() => ({ useNewUI, setUseNewUI, homeStyle, setHomeStyle }), [useNewUI, setUseNewUI, homeStyle, setHomeStyle]);
  return <PageStyleContext value={style}>{children}</PageStyleContext>;
}

export const usePageStyle = () => useContext(PageStyleContext);

/** Whether this user sees the new look, and how to change the choice. */
export function useUITheme() {
  const { useNewUI, setUseNewUI } = usePageStyle();
  const owner = useAppSelector(({ app }) => isOwner(app));
  return {
    isNewUI: useNewUI && owner,
    toggleUI: (value = !useNewUI) => setUseNewUI(value),
  };
}
