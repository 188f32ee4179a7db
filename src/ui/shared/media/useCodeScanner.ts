import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { i18nFormat } from '../../../i18n';
import { alert } from '../../../platform/alert';
import { type CodeType, detect, LocalBarcodeRecognizer } from '../../../platform/codes';
import { check, request } from '../../../platform/permissions';
import type { PermissionState } from '../../../platform/permissions/types';
import { pick } from '../../../platform/pictures';
import { openAppSettings } from '../../../platform/system';
import { showToast } from '../../classic/Toast';

/** The page slides in first; the camera would make it stutter. */
const READY_AFTER = 1000;
const albumTypes: CodeType[] = ['ean13', 'ean8', 'qr', 'codabar', 'code39', 'code93', 'code128'];

const REFUSALS = {
  camera: { title: 'picture.camera', message: 'tip.permission.camera' },
  album: { title: 'picture.album', message: 'tip.permission.album' },
};

const askForSettings = ({ title, message }: { title: string; message: string }) =>
  alert(i18nFormat('EnablePermissionTitle', { title: i18nFormat(title) }), i18nFormat(message), [
    { text: i18nFormat('cancel'), style: 'cancel' },
    { text: i18nFormat('ToSetting'), onPress: openAppSettings },
  ]);

const isAllowed = (state: PermissionState) => state === 'granted' || state === 'limited';

/** Asks again once: the phone takes the second no as final. */
async function mayUseCamera(): Promise<boolean> {
  let state = await check('CAMERA');
  for (let asked = 0; state === 'denied' && asked < 2; asked++) state = await request('CAMERA');
  return isAllowed(state);
}

interface Options {
  onCode: (text: string) => void;
  /** For the code in a picture from the album, where that is treated differently. */
  onPicture?: (text: string) => void;
  /** The album cannot be opened. */
  onRefused: () => void;
  /** What the alert then asks the user to allow. */
  albumRefusal?: keyof typeof REFUSALS;
  /** The album opens before the camera runs, too. */
  isAlbumEarly?: boolean;
}

/** Reads a code with the camera or out of a picture. The camera runs only while the page has focus. */
export function useCodeScanner({ onCode, onPicture = onCode, onRefused, albumRefusal = 'album', isAlbumEarly = false }: Options) {
  const [isGranted, setGranted] = useState(false);
  const [isReady, setReady] = useState(false);
  const [isLit, setLit] = useState(false);

  useEffect(() => {
    let isShown = true;
    mayUseCamera().then((mayUse) => {
      if (!isShown) return;
      setGranted(mayUse);
      if (!mayUse) askForSettings(REFUSALS.camera);
    });
    // The user may come back from the phone's settings.
    const front = AppState.addEventListener('change', async (state) => {
      const mayUse = state === 'active' && isAllowed(await check('CAMERA'));
      if (isShown && mayUse) setGranted(true);
    });
    return () => {
      isShown = false;
      front.remove();
    };
  }, []);

  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => setReady(true), READY_AFTER);
      return () => {
        clearTimeout(timer);
        setReady(false);
      };
    }, []),
  );

  const isRunning = isGranted && isReady;

  const openAlbum = async () => {
    if (!(await mayUseCamera())) {
      askForSettings(REFUSALS[albumRefusal]);
      return onRefused();
    }
    if (!isRunning && !isAlbumEarly) return;
    try {
      const [picture] = await pick({ crop: true, base64: true });
      if (!picture) return;
      const text = (await LocalBarcodeRecognizer.decode(picture.base64 ?? '', { codeTypes: albumTypes })) || (await detect(picture.uri))[0];
      if (text) onPicture(text);
      else showToast({ title: i18nFormat('device.scanFailed'), type: 'error' });
    } catch (error) {
      console.log('No code was read from a picture:', error);
    }
  };

  return { isRunning, isLit, toggleLight: () => setLit(!isLit), openAlbum, onCode };
}
