import { useLayoutEffect } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { acceptTap } from '../../../base/taps';
import { BackArrow, transparentHeader } from '../HeaderButton';

/** A way back above the camera's picture. */
export function useScannerHeader(navigation: ScreenProps['navigation']) {
  useLayoutEffect(() => {
    navigation.setOptions({ ...transparentHeader, headerLeft: () => <BackArrow onPress={() => acceptTap() && navigation.goBack()} /> });
  }, [navigation]);
}
