import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { onBack } from '../../platform/back';

/** While locked, the back key does nothing on this page. */
export function useBackLock(isLocked: boolean) {
  useFocusEffect(useCallback(() => (isLocked ? onBack(() => true) : undefined), [isLocked]));
}
