import { useState } from 'react';
import { showToast } from '../classic/Toast';
import { type PictureUploadOptions, usePictureUpload } from '../shared/media/usePictureUpload';

/** Gets a picture from the camera or the album onto the cloud, with a light for the camera. */
export function useImageUpload(options: PictureUploadOptions) {
  const [isTorch, setTorch] = useState(false);
  const { isUploading, fromCamera, fromAlbum } = usePictureUpload(options, showToast);
  return {
    showLoading: isUploading,
    isTorch,
    toggleTorch: () => setTorch((isOn) => !isOn),
    pickImageFromCamera: fromCamera,
    pickImageFromGallery: fromAlbum,
  };
}
