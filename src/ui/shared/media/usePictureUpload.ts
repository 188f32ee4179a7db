import { useState } from 'react';
import { uploadFrom } from '../../../core/cloud/uploadFile';
import { i18nFormat } from '../../../i18n';
import { alert } from '../../../platform/alert';
import { request } from '../../../platform/permissions';
import { type Picture, pick, shrink, take } from '../../../platform/pictures';
import { openAppSettings } from '../../../platform/system';

export type PictureUploadOptions = {
  /** The album lets the user cut the picture. */
  isCrop?: boolean;
  aspect?: [number, number];
  /** Shrinks the picture to `width` and `height` first. */
  isCompress?: boolean;
  width?: number;
  height?: number;
  /** false hands back the phone's own file. */
  isNeedBeforeUpload?: boolean;
  uploadSuccessCallback?: (result: { path: string }) => void;
};

const QUALITY = 0.5;

/** A picture from the camera or the album, on its way to the cloud. `onFailed` shows a message where the user sees it. */
export function usePictureUpload(options: PictureUploadOptions, onFailed: (message: string) => void) {
  const { isCrop = true, aspect = [1, 1], isCompress = false, width = 0, height = 0, isNeedBeforeUpload = true } = options;
  const [isUploading, setUploading] = useState(false);

  const store = async (picture: Picture | undefined) => {
    if (!picture) return;
    setUploading(true);
    try {
      // Without a size the picture keeps its own, and is only saved again as JPEG.
      const longest = Math.max(width, height) || Math.max(picture.width, picture.height);
      const { uri } = isCompress ? await shrink(picture, longest, QUALITY) : picture;
      const path = isNeedBeforeUpload ? await uploadFrom(uri) : uri;
      if (path) options.uploadSuccessCallback?.({ path });
      else onFailed(i18nFormat('picture.uploadImgFailed'));
    } catch (error) {
      console.log('The picture was not stored:', error);
      onFailed(i18nFormat('picture.uploadImgFailed'));
    } finally {
      setUploading(false);
    }
  };

  const askForSettings = () =>
    alert(i18nFormat('EnablePermissionTitle', { title: i18nFormat('picture.camera') }), i18nFormat('tip.permission.camera'), [
      { text: i18nFormat('cancel'), style: 'cancel' },
      { text: i18nFormat('ToSetting'), onPress: openAppSettings },
    ]);

  /** A camera or an album that gives no picture leaves everything as it was. */
  const open = async (choose: () => Promise<Picture | undefined>) => {
    let picture: Picture | undefined;
    try {
      picture = await choose();
    } catch (error) {
      console.log('No picture was chosen:', error);
      onFailed(i18nFormat('picture.unreadable'));
    }
    await store(picture);
  };

  return {
    isUploading,
    fromCamera: async () => {
      const answer = await request('CAMERA');
      if (answer === 'granted' || answer === 'limited') await open(() => take({ quality: QUALITY }));
      else askForSettings();
    },
    fromAlbum: () => open(async () => (await pick({ crop: isCrop, aspect, quality: QUALITY }))[0]),
  };
}
