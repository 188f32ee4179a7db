import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import type { Navigation } from '../../base/routes';
import { useBackLock } from '../../core/hooks/useBackLock';

const nothing = () => null;

/** Takes the arrow out of the header. */
export function useNoBackArrow(isHidden: boolean) {
  const navigation = useNavigation<Navigation>();
  useLayoutEffect(() => {
    if (isHidden) navigation.setOptions({ headerLeft: nothing });
  }, [navigation, isHidden]);
}

/** Swallows the back key and the swipe. The app can still take the page away, as it must at the end of a session. */
export function useNoWayBack(isLocked: boolean) {
  const navigation = useNavigation<Navigation>();
  useLayoutEffect(() => navigation.setOptions({ gestureEnabled: !isLocked }), [navigation, isLocked]);
  useBackLock(isLocked);
}
