import { CameraView } from 'expo-camera';
import type { CodeCameraProps } from './types';

/** The live picture of the camera, reading codes. Ask for the permission first (`permissions`). */
export function CodeCamera({ codeTypes, onCode, torch = false, active = true, onError, style }: CodeCameraProps) {
  return (
    <CameraView
      style={style}
      active={active}
      enableTorch={torch}
      barcodeScannerSettings={{ barcodeTypes: codeTypes }}
      onBarcodeScanned={({ data, type }) => onCode(data, type)}
      onMountError={onError}
    />
  );
}
