import { useLayoutEffect } from 'react';
import { acceptTap } from '../../../base/records';
import { BackArrow, transparentHeader } from '../HeaderButton';
import type { ScreenProps } from '../types';

/** A way back above the camera's picture. */
export function useScannerHeader(navigation: ScreenProps['navigation']) {
  useLayoutEffect(() => {
    navigation.setOptions({ ...transparentHeader, headerLeft: () => <BackArrow onPress={() => acceptTap() && navigation.goBack()} /> });
  }, [navigation]);
}
