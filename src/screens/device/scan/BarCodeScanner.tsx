import { useRef } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { useLook } from '../../../ui/look/look';
import { useCodeScanner } from '../../../ui/shared/media/useCodeScanner';
import { Viewfinder } from '../shared/Viewfinder';
import { fitsField } from './labelRules';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/barCodeScanner': {
      /** What the camera waits for; without it, any code. */
      fieldName?: 'SN' | 'checkCode' | 'SNandCode';
      /** Gets the whole text, once. */
      callback?: (text: string) => void;
    };
  }
}

/** Reads one code for a field of the page below. */
export default function BarCodeScanner({ navigation, route }: ScreenProps<'/station/device/barCodeScanner'>) {
  const { fieldName, callback } = route.params ?? {};
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const isDone = useRef(false);

  const handBack = (text: string) => {
    // The camera reports a code many times.
    if (isDone.current || !navigation.isFocused()) return;
    isDone.current = true;
    callback?.(text);
    navigation.goBack();
  };
  const scanner = useCodeScanner({
    onCode: (text) => fitsField(fieldName, text, isNew) && handBack(text),
    // The user chose this picture: the field says what is wrong with its code.
    onPicture: handBack,
    onRefused: () => navigation.goBack(),
  });

  return <Viewfinder scanner={scanner} tips={[t('addDevice.scanQrCode')]} />;
}
